namespace Korvanta.GameActions;

public static partial class EvolutionActions
{
    /// <summary>Looks at currencies only.</summary>
    public static bool UserHasEnoughForUpgrade(List<RewardData>? cost) => cost == null || cost.TrueForAll(part =>
        part.IsNullOrEmpty() || part.RewardType != "Currency" || User.GetSecureCurrency(part.CurrencyType()) >= (int)part.Count);
}
