using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>The levels that group roster battle rosters by rating.</summary>
public partial class MatchingLevels : Serializable<MatchingLevels>
{
    [XmlElement("MatchingLevel")] public MatchingLevel[] Levels { get; set => field = value ?? []; } = [];
    [XmlAttribute] public int CurrentBucket { get; set; }
}
