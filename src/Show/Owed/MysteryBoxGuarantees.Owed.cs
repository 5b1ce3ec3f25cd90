namespace Korvanta.Economy.Rewards;

public partial class MysteryBoxGuarantees
{
    bool isReady;

    /// <summary>Sorted by worth on first use.</summary>
    public void LazyInit()
    {
        if (isReady) return;
        foreach (var guarantee in Items) guarantee.Init();
        Items = [.. Items.OrderBy(guarantee => (float)guarantee.Value)];
        isReady = true;
    }

    public MysteryBoxGuarantee? GetGuaranteeByIndex(int idx)
    {
        LazyInit();
        return Items.ElementAtOrDefault(idx);
    }

    /// <summary>The next step above the given one, while all steps up to it are worth less than the cost; else -1.</summary>
    public int GetGuaranteeIndexByCost(float cost, int start_index)
    {
        LazyInit();
        var sum = 0f;
        for (var i = 0; i < Items.Length; i++)
        {
            sum += Items[i].Value;
            if (sum >= cost) return -1;
            if (i > start_index) return i;
        }
        return -1;
    }
}
