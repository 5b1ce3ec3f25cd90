namespace Korvanta.Analytics;

public partial class GameAnalytics
{
    public static void ReportPvPBattleCreated(PvPBattleData pvpBattleData, bool bRematch) { }

    /// <summary>No match: it was simulated.</summary>
    public static void ReportPvPMatchStarted(GameData? gameData) { }
    public static void ReportPvPMatchWon(GameData? gameData) { }
    public static void ReportPvPMatchLost(GameData? gameData) { }
    public static void ReportPvPMatchWonOnOpponentMatchStartedButNotFinished(PvPMatch? pvpMatch, PvPBattleData pvpBattleData, bool bIExpiredMyOwnMatch) { }
    public static void ReportPvPMatchWonOnOpponentTurnExpired(PvPMatch? pvpMatch, PvPBattleData pvpBattleData) { }
    public static void ReportPvPBattleMatchingOffsetChange(PvPBattleData pvpBattleData, bool bUserWon) { }
    public static void ReportPvPBattleRewardCollected(PvPBattleData pvpBattleData, bool bUserWon) { }
    public static void ReportChatButtonPressedInPvPBattle(bool bFromYourTurnCard) { }

    public static void ReportTowerBattleGameStarted(UserTowerBattleData towerBattleData) { }
    public static void ReportTowerBattleNewLevelStarted(UserTowerBattleData towerBattleData) { }
    public static void ReportTowerBattleGameMatchStarted(GameData? gameData) { }
    public static void ReportTowerBattleGameMatchWon(GameData? gameData) { }
    public static void ReportTowerBattleGameMatchLost(GameData? gameData) { }
    public static void ReportTowerBattleGameLevelWon(UserTowerBattleData towerBattleData) { }
    public static void ReportTowerBattleGameLevelLost(UserTowerBattleData towerBattleData) { }
    public static void ReportTowerBattleGameLevelRewardCollected(UserTowerBattleData towerBattleData, bool bUserWon) { }
    public static void ReportTowerBattleGameEndedUserConcededWithNotEnoughSuperstars(UserTowerBattleData towerBattleData) { }
    public static void ReportTowerBattleGameEndedTimeExpired(UserTowerBattleData towerBattleData) { }
    public static void ReportTowerBattleBoostAwardedForCVA(string batBoostName, GameData? gameData) { }
}
