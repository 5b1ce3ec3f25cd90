namespace Korvanta.Modes.Battles;

/// <summary>Club event points for winning a level, counted from 1.</summary>
public partial class TowerBattleLevelWinPointsInfo : Serializable<TowerBattleLevelWinPointsInfo>
{
    [Stored] public SecureInt? Wins { get; set; }

    [Stored] public SecureInt? PointsForWin { get; set; }

    [Stored] public SecureInt? PointsForPerfectBonus { get; set; }
}
