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
