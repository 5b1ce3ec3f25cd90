using System.Xml.Serialization;

namespace Korvanta.Superstars;

/// <summary>A kind of health pack: the currency it is kept as, and how much health one gives.</summary>
public class HealthPack : Serializable<HealthPack>
{
    [XmlAttribute] public string? ID { get; set; }

    /// <summary>For any of the roster; otherwise only inside a storyline.</summary>
    [XmlAttribute] public bool Roster { get; set; }
    [XmlElement("RewardData")] public RewardData? PackValue { get; set; }
}

public class HealthPackData : Serializable<HealthPackData>
{
    [XmlElement("HealthPack")] public HealthPack[] Items { get; set; } = [];

    public HealthPack? GetByID(string? ID, bool RosterPack) => Array.Find(Items, pack => pack.ID == ID && pack.Roster == RosterPack);

    /// <summary>The reward box that sells more of a pack.</summary>
    public SecureString GetRewardBoxID(string? HealthPackID, bool RosterPack) => (RosterPack ? "RosterHealth" : "Health") + HealthPackID;
}
