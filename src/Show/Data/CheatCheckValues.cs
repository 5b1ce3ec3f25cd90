using System.Xml.Serialization;

namespace Korvanta.Data;

/// <summary>The highest scores that a win in a prime event can plausibly bring.</summary>
public partial class CheatCheckValues : Serializable<CheatCheckValues>
{
    [XmlAttribute] public int ScoreWhenStreakLessThan9 { get; set; }
    [XmlAttribute] public int ScoreWhenStreakLessThan15 { get; set; }
    [XmlAttribute] public int MaxScore { get; set; }
}
