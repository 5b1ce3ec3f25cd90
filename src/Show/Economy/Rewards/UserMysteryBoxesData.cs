using System.Xml.Serialization;

namespace Korvanta.Economy.Rewards;

/// <summary>How far the user has come on the ladders of the crates.</summary>
public partial class UserMysteryBoxesData : Serializable<UserMysteryBoxesData>
{
    [XmlElement("UserMysteryBoxData")] public List<UserMysteryBoxData> UserMysteryBoxData { get; set; } = [];
}

/// <summary>The user's place on one box's ladder.</summary>
public partial class UserMysteryBoxData : Serializable<UserMysteryBoxData>
{
    [XmlAttribute] public string? ID { get; set; }
    [XmlAttribute] public int MaxGuaranteeIndex { get; set; } = -1;
    [XmlAttribute] public float HighestRewardValue { get; set; }
    [XmlAttribute] public float Spend { get; set; }
}
