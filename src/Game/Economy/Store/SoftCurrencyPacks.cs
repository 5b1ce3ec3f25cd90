using System.Xml.Serialization;

namespace Korvanta.Economy.Store;

/// <summary>A plain list of currency packs.</summary>
public partial class CurrencyPacks : Serializable<CurrencyPacks>
{
    [XmlElement("CurrencyPack")] public CurrencyPack[] Items { get; set => field = value ?? []; } = [];

    public CurrencyPack? GetBySortIndex(int index) => Array.Find(Items, pack => pack.SortIndex == index);
}

/// <summary>Packs of cash and the time of their sale.</summary>
public partial class SoftCurrencyPacks : Serializable<SoftCurrencyPacks>
{
    [XmlElement("CurrencyPack")] public CurrencyPack[] Items { get; set => field = value ?? []; } = [];
    [XmlAttribute] public string SaleInfo { get; set; } = "";
    [XmlIgnore] public DateTime SaleStartDate { get; set; }
    [XmlAttribute("SaleStartDate")] public string SaleStartDateProxy { get => Write(SaleStartDate); set => SaleStartDate = DateText.Read(value, SaleStartDate); }
    [XmlIgnore] public DateTime SaleEndDate { get; set; }
    [XmlAttribute("SaleEndDate")] public string SaleEndDateProxy { get => Write(SaleEndDate); set => SaleEndDate = DateText.Read(value, SaleEndDate); }

    public CurrencyPack? GetBySortIndex(int index) => Array.Find(Items, pack => pack.SortIndex == index);

    static string Write(DateTime date) => date.ToString("MM/dd/yyyy hh:mmt", System.Globalization.CultureInfo.InvariantCulture);
}

/// <summary>Offers to turn gold into cash.</summary>
public partial class HardToSoftConversionPacks : Serializable<HardToSoftConversionPacks>
{
    [XmlElement("HardToSoftConversionPack")] public HardToSoftConversionPack[] Items { get; set => field = value ?? []; } = [];

    public HardToSoftConversionPack? GetBySortIndex(int index) => Array.Find(Items, pack => pack.SortIndex == index);
}

public partial class HardToSoftConversionPack : Serializable<HardToSoftConversionPack>
{
    [XmlAttribute] public int SortIndex { get; set; }
    [XmlAttribute] public int HardCost { get; set; }
    [XmlAttribute] public int SoftAmount { get; set; }
}
