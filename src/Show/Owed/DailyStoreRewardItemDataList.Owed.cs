namespace Korvanta.Economy.Store;

public partial class DailyStoreRewardItemDataList
{
    public void AddOrUpdateEntry(string id, int buyCount, float priceMultiplier)
    {
        var item = GetOrAdd(id);
        item.BuyCount = buyCount;
        item.PriceMultiplier = priceMultiplier;
    }
}
