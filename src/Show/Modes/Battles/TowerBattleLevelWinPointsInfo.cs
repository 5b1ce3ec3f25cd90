using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>Club event points for winning a level, counted from 1.</summary>
public class TowerBattleLevelWinPointsInfo : Serializable<TowerBattleLevelWinPointsInfo>
{
    [XmlIgnore] public SecureInt? Wins { get; set; }
    [XmlAttribute("Wins")] public int WinsProxy { get => Wins; set => Wins = new SecureInt(value) { Description = "TowerBattleLevelWinPointsInfo.Wins" }; }

    [XmlIgnore] public SecureInt? PointsForWin { get; set; }
    [XmlAttribute("PointsForWin")]
    public int PointsForWinProxy
    {
        get => PointsForWin;
        set => PointsForWin = new SecureInt(value) { Description = "TowerBattleLevelWinPointsInfo.PointsForWin" };
    }

    [XmlIgnore] public SecureInt? PointsForPerfectBonus { get; set; }
    [XmlAttribute("PointsForPerfectBonus")]
    public int PointsForPerfectBonusProxy
    {
        get => PointsForPerfectBonus;
        set => PointsForPerfectBonus = new SecureInt(value) { Description = "TowerBattleLevelWinPointsInfo.PointsForPerfectBonus" };
    }
}
