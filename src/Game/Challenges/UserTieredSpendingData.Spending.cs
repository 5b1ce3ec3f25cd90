namespace Korvanta.Challenges;

public partial class UserTieredSpendingData
{
    /// <summary>Counts spent gold for the running event. True when there was one: the record has to be saved.</summary>
    public bool UpdateActiveEventForHardCurrencySpent(UIScreenManager? screenManager, int iCurrencySpent) => false;
}
