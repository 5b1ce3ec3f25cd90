using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>Boxes and time limit of the level that follows the given number of won levels.</summary>
public partial class TowerBattleLevel
{
    [Stored] public SecureInt? TowerWins { get; set; }

    [Stored] public SecureString? WinRewardBoxID { get; set; }

    [Stored] public SecureString? LoseRewardBoxID { get; set; }

    [Stored] public SecureInt? TimeLimitToCompleteLevelInMinutes { get; set; }

    [XmlAttribute] public bool IsMajor { get; set; }
}
