using System.Xml.Serialization;

namespace Korvanta.Economy.Store;

/// <summary>A plain list of currency packs.</summary>
public class CurrencyPacks : Serializable<CurrencyPacks>
{
    [XmlElement("CurrencyPack")] public CurrencyPack[] Items { get; set => field = value ?? []; } = [];

    public CurrencyPack? GetBySortIndex(int index) => Array.Find(Items, pack => pack.SortIndex == index);
}

/// <summary>Packs of cash and the time of their sale.</summary>
public class SoftCurrencyPacks : Serializable<SoftCurrencyPacks>
{
    [XmlElement("CurrencyPack")] public CurrencyPack[] Items { get; set => field = value ?? []; } = [];
    [XmlAttribute] public string SaleInfo { get; set; } = "";
    [XmlIgnore] public DateTime SaleStartDate { get; set; }
    [XmlAttribute("SaleStartDate")]
    public string SaleStartDateProxy { get => Write(SaleStartDate); set => SaleStartDate = DateText.Read(value, SaleStartDate); }
    [XmlIgnore] public DateTime SaleEndDate { get; set; }
    [XmlAttribute("SaleEndDate")] public string SaleEndDateProxy { get => Write(SaleEndDate); set => SaleEndDate = DateText.Read(value, SaleEndDate); }

    public CurrencyPack? GetBySortIndex(int index) => Array.Find(Items, pack => pack.SortIndex == index);

    static string Write(DateTime date) => date.ToString("MM/dd/yyyy hh:mmt", System.Globalization.CultureInfo.InvariantCulture);
}
