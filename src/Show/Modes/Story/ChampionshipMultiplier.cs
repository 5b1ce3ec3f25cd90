using System.Xml.Serialization;

namespace Korvanta.Modes.Story;

/// <summary>The factor that goes with one title.</summary>
public partial class ChampionshipMultiplier : Serializable<ChampionshipMultiplier>
{
    [XmlIgnore] public SecureString? Championship { get; set; }
    [XmlAttribute("Championship")] public string? ChampionshipProxy { get => Championship; set => Championship = value; }

    [XmlIgnore] public SecureFloat? Multiplier { get; set; }
    [XmlAttribute("Multiplier")] public float MultiplierProxy { get => Multiplier; set => Multiplier = value; }
}
