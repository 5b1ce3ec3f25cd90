using System.Xml.Serialization;

namespace Korvanta.Economy.Rewards;

/// <summary>How far the user has come on the ladders of the mystery boxes.</summary>
public partial class UserMysteryBoxesData : Serializable<UserMysteryBoxesData>
{
    [XmlElement("UserMysteryBoxData")] public List<UserMysteryBoxData> UserMysteryBoxData { get; set; } = [];

    /// <summary>The user's entry for a box, made on first demand.</summary>
    public UserMysteryBoxData GetUserMysteryBoxDataByID(string id)
    {
        var entry = UserMysteryBoxData.Find(box => box.ID == id);
        if (entry == null) UserMysteryBoxData.Add(entry = new() { ID = id });
        return entry;
    }
}

/// <summary>The user's place on one box's ladder.</summary>
public partial class UserMysteryBoxData : Serializable<UserMysteryBoxData>
{
    [XmlAttribute] public string? ID { get; set; }
    [XmlAttribute] public int MaxGuaranteeIndex { get; set; } = -1;
    [XmlAttribute] public float HighestRewardValue { get; set; }
    [XmlAttribute] public float Spend { get; set; }
}
