using System.Xml.Serialization;

namespace Korvanta.Superstars;

/// <summary>Whether there is a hall of fame, and who is in it.</summary>
public partial class HallOfFameConfig : Serializable<HallOfFameConfig>
{
    public Flags? Flags { get; set; }
    [XmlElement("HallOfFamePlayer")] public HallOfFamePlayer[] HallOfFamePlayers { get; set; } = [];

    public bool IsEnabled() => Flags?.Enabled ?? false;
}
