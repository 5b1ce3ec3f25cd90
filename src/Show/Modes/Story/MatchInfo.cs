using System.Xml.Serialization;

namespace Korvanta.Modes.Story;

/// <summary>The match of a storyline segment: its kind, its restriction and both sides' slots.</summary>
public partial class MatchInfo : Serializable<MatchInfo>
{
    /// <summary>"Singles" or "TagTeam".</summary>
    [XmlAttribute] public string? Type { get; set; }

    /// <summary>"Male" or "Female"; anything else means either.</summary>
    [XmlAttribute] public string? Gender { get; set; }

    [XmlAttribute] public string? RestrictionID { get; set; }

    [XmlElement("UserWrestler")] public WrestlerData[] UserWrestler { get; set => field = value ?? []; } = [];
    [XmlElement("OpponentWrestler")] public WrestlerData[] OpponentWrestler { get; set => field = value ?? []; } = [];
}
