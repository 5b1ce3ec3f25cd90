namespace Korvanta.Economy.Store;

/// <summary>A number of single-use items to pay with.</summary>
public partial class PriceObjectConsumable : Serializable<PriceObjectConsumable>
{
    [Stored] public SecureInt Cost { get; set; } = new();
    [Stored("Type")] public SecureString? Category { get; set; }
    public PriceObjectConsumable? SalePriceObjectConsumable { get; set; }

    public bool ArePriceObjectsEqual(PriceObjectConsumable? a, PriceObjectConsumable? b) =>
        a != null && b != null && Same(a, b)
        && (a.SalePriceObjectConsumable, b.SalePriceObjectConsumable) is var (saleA, saleB)
            && (saleA == null ? saleB == null : saleB != null && Same(saleA, saleB));

    public bool HasSaleData => SalePriceObjectConsumable != null;

    /// <summary>The sum of the positive prices in one kind of item.</summary>
    public static int GetTotalCost(PriceObjectConsumable[]? objs, string? consumableType) =>
        (objs ?? []).Where(price => price.Category == consumableType && (int)price.Cost > 0).Sum(price => (int)price.Cost);

    static bool Same(PriceObjectConsumable a, PriceObjectConsumable b) => a.Cost == (int)b.Cost && a.Category == (string?)b.Category;
}
