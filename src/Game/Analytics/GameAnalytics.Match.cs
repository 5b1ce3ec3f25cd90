namespace Korvanta.Analytics;

public partial class GameAnalytics
{
    public static void PrepAnalyticsInfoFromMenuChoicesForUser(List<MenuMoveInfo>? lMenuMoveInfo) { }
    public static void ReportTagPartner(bool bUserTeam, GameData activeGame) { }
    public static void ReportUserChoseToTagPartnerAndItDidntActuallyHappenYet(GameData activeGame) { }

    public static void ReportMoveComplete(GameData activeGame, bool bUserAttacker, string strMoveID, bool bWrestlerSuccess, int iVisualDamageToShow,
        bool bTapMeterMatteredOnThisMove, GameSim gameSim) { }

    public static void ReportUserKickoutGameplayStarted(int KickoutPointsNeededToKickOut) { }
    public static void ReportUserKickedOutSucessfully(int KickoutPointsNeededToKickOut) { }
    public static void ReportGameCompleted(GameData gameData) { }
    public static void ReportLoadTimeFromMenusIntoMatch(bool IsTutorial, bool SetStartValue) { }
    public static void ReportStartingUserHealth(GameData activeGame) { }
}
