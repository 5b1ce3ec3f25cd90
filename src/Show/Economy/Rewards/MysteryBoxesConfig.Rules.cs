namespace Korvanta.Economy.Rewards;

public partial class MysteryBoxesConfig
{
    /// <summary>What so many of a reward are worth; 0 for what has no row.</summary>
    public float GetValue(string? category, string? id, int count) =>
        Array.Find(Value, row => row.Category.ToString() == category && row.ID == id) is { } row ? row.Value * count : 0;

    public static string GetGuaranteeID() => "1 Star";

    /// <summary>Any superstar is worth the same.</summary>
    public static void GetValuesFromReward(RewardData reward, out string? id, out int count) =>
        (id, count) = reward.IsPlayer() ? (GetGuaranteeID(), 1) : (reward.IDProxy, reward.CountProxy);

    public float GetCostOfMysteryBox(MysteryBox mysteryBox)
    {
        var prices = mysteryBox.CurrencyPriceObjects;
        return Worth("HARD") + Worth("SOFT");

        float Worth(string currency) => GetValue("Currency", currency, PriceObjectCurrency.GetTotalCost(prices, currency));
    }
}
