namespace Korvanta.Economy.Rewards;

public partial class MysteryBoxesConfig
{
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
