namespace Korvanta.Analytics;

public static partial class GameAnalytics
{
    public static void ReportLoadTimeFromMenusIntoMatch(bool IsTutorial, bool SetStartValue) { }
    public static void ReportMoveComplete(GameData activeGame, bool bUserAttacker, string strMoveID, bool bWrestlerSuccess, int iVisualDamageToShow,
        bool bTapMeterMatteredOnThisMove, GameSim gameSim) { }
    public static void ReportTagPartner(bool bUserTeam, GameData activeGame) { }
    public static void ReportUserChoseToTagPartnerAndItDidntActuallyHappenYet(GameData activeGame) { }
    public static void PrepAnalyticsInfoFromMenuChoicesForUser(List<MenuMoveInfo> lMenuMoveInfo) { }
    public static void ReportUserKickoutGameplayStarted(int KickoutPointsNeededToKickOut) { }
    public static void ReportUserKickedOutSucessfully(int KickoutPointsNeededToKickOut) { }
    public static void ReportStorylineMatchStarted(GameData gameData, bool firstTry, bool bQuickSim) { }
    public static void ReportStoryMatchWon(GameData gameData, bool firstTry, bool bQuickSim) { }
    public static void ReportStoryMatchLost(GameData gameData, bool firstTry, bool bQuickSim) { }
    public static void ReportPvPMatchStarted(GameData gameData) { }
    public static void ReportPvPMatchWon(GameData gameData) { }
    public static void ReportPvPMatchLost(GameData gameData) { }
    public static void ReportTowerBattleGameMatchStarted(GameData gameData) { }
    public static void ReportTowerBattleGameMatchWon(GameData gameData) { }
    public static void ReportTowerBattleGameMatchLost(GameData gameData) { }
    public static void ReportTutorialStepCompleted(string? nameString, int iValue) { }
    public static void ReportHelpDialogDisplayed(string? helpStepName, int helpStateIndex, int helpStateProgress) { }
}
