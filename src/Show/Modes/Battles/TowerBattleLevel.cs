using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>Boxes and time limit of the level that follows the given number of won levels.</summary>
public class TowerBattleLevel
{
    [XmlIgnore] public SecureInt? TowerWins { get; set; }
    [XmlAttribute("TowerWins")] public int TowerWinsProxy { get => TowerWins; set => TowerWins = value; }

    [XmlIgnore] public SecureString? WinRewardBoxID { get; set; }
    [XmlAttribute("WinRewardBoxID")] public string? WinRewardBoxIDProxy { get => WinRewardBoxID; set => WinRewardBoxID = value; }

    [XmlIgnore] public SecureString? LoseRewardBoxID { get; set; }
    [XmlAttribute("LoseRewardBoxID")] public string? LoseRewardBoxIDProxy { get => LoseRewardBoxID; set => LoseRewardBoxID = value; }

    [XmlIgnore] public SecureInt? TimeLimitToCompleteLevelInMinutes { get; set; }
    [XmlAttribute("TimeLimitToCompleteLevelInMinutes")]
    public int TimeLimitToCompleteLevelInMinutesProxy
    {
        get => TimeLimitToCompleteLevelInMinutes;
        set => TimeLimitToCompleteLevelInMinutes = value;
    }

    [XmlAttribute] public bool IsMajor { get; set; }
}
