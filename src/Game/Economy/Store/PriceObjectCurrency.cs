using System.Xml.Serialization;

namespace Korvanta.Economy.Store;

/// <summary>An amount of one currency, with the price of a sale and one for those who are short of it.</summary>
public partial class PriceObjectCurrency : Serializable<PriceObjectCurrency>
{
    [XmlIgnore] public SecureInt Cost { get; set; } = new();
    [XmlAttribute("Cost")] public int CostProxy { get => Cost; set => Cost = value; }
    [XmlIgnore] public SecureString? Type { get; set; }
    [XmlAttribute("Type")] public string? TypeProxy { get => Type; set => Type = value; }
    public PriceObjectCurrency? SalePriceObjectCurrency { get; set; }
    public PriceObjectCurrency? BackupPriceObjectCurrency { get; set; }

    public bool HasSaleData => SalePriceObjectCurrency != null && (int)SalePriceObjectCurrency.Cost < Cost;

    /// <summary>The sum of the positive prices in one currency.</summary>
    public static SecureInt GetTotalCost(PriceObjectCurrency[]? objs, string? currencyType) =>
        (objs ?? []).Where(price => (string?)price.Type == currencyType && (int)price.Cost > 0).Sum(price => (int)price.Cost);
}
