using System.Xml.Serialization;

namespace Korvanta.Superstars;

[XmlType("Players")]
public class HallOfFamePlayer : Serializable<HallOfFamePlayer>
{
    [XmlAttribute] public string? PlayerID { get; set; }
}

public class HallOfFameConfig : Serializable<HallOfFameConfig>
{
    public Flags? Flags { get; set; }
    [XmlElement("HallOfFamePlayer")] public HallOfFamePlayer[] HallOfFamePlayers { get; set; } = [];

    public bool IsEnabled() => Flags?.Enabled ?? false;
    public HallOfFamePlayer[] GetHallOfFamePlayers() => HallOfFamePlayers;
}
