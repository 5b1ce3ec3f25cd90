using System.Xml.Serialization;

namespace Korvanta.Modes.Story;

/// <summary>The factors of all titles.</summary>
public partial class ChampionshipMultipliers : Serializable<ChampionshipMultipliers>
{
    [XmlElement("ChampionshipMultiplier")] public List<ChampionshipMultiplier> Multipliers { get; set; } = [];

    public SecureFloat GetMultiplierForChampionship(string? championship) =>
        string.IsNullOrEmpty(championship) ? 1f : Multipliers.Find(entry => entry.Championship == championship)?.Multiplier ?? 1f;
}
