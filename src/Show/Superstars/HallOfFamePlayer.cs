using System.Xml.Serialization;

namespace Korvanta.Superstars;

/// <summary>One superstar of the hall of fame.</summary>
[XmlType("Players")]
public class HallOfFamePlayer : Serializable<HallOfFamePlayer>
{
    [XmlAttribute] public string? PlayerID { get; set; }
}
