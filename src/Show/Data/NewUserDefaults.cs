using System.Xml.Serialization;

namespace Korvanta.Data;

/// <summary>The opening balances of a new account.</summary>
public sealed class NewUserDefaults : Serializable<NewUserDefaults>
{
    [XmlAttribute] public int DefaultHardCurrency { get; set; }
    [XmlAttribute] public int DefaultSoftCurrency { get; set; }
}

/// <summary>An older set of opening balances. Still in the file, read by nothing.</summary>
public sealed class CSet : Serializable<CSet>
{
    [XmlAttribute] public int DefaultHardCurrency { get; set; }
    [XmlAttribute] public int DefaultSoftCurrency { get; set; }
    [XmlAttribute] public int DefaultEnergyDrinks { get; set; }
    [XmlAttribute] public int DefaultIceWraps { get; set; }
    [XmlAttribute] public int DefaultBonusGames { get; set; }
    [XmlAttribute] public int DefaultFranchisePlayerCoins { get; set; }
    [XmlAttribute] public string? DefaultOneDraftPickOfID { get; set; }
    [XmlAttribute] public string? DefaultOneMysteryBoxOfID { get; set; }
}
