using System.Xml.Serialization;

namespace Korvanta.Modes.Battles.Games;

/// <summary>The user's results against one opponent.</summary>
public class HeadToHeadStat : Serializable<HeadToHeadStat>
{
    /// <summary>Stands for all other opponents together.</summary>
    public const string strOppIdOthers = "-1";

    [XmlAttribute] public string? OpponentID { get; set; }
    [XmlAttribute] public string? OpponentName { get; set; }
    [XmlAttribute] public int Wins { get; set; }
    [XmlAttribute] public int Losses { get; set; }
    [XmlAttribute] public int Streak { get; set; }
}
