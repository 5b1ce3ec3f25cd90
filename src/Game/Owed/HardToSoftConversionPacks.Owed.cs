using System.Xml.Serialization;

namespace Korvanta.Economy.Store;

/// <summary>Offers to turn gold into cash.</summary>
public class HardToSoftConversionPacks : Serializable<HardToSoftConversionPacks>
{
    [XmlElement("HardToSoftConversionPack")] public HardToSoftConversionPack[] Items { get; set => field = value ?? []; } = [];

    public HardToSoftConversionPack? GetBySortIndex(int index) => Array.Find(Items, pack => pack.SortIndex == index);
}

public class HardToSoftConversionPack : Serializable<HardToSoftConversionPack>
{
    [XmlAttribute] public int SortIndex { get; set; }
    [XmlAttribute] public int HardCost { get; set; }
    [XmlAttribute] public int SoftAmount { get; set; }
}
