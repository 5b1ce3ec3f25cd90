namespace Korvanta.Analytics;

public partial class GameAnalytics
{
    public static void ReportClubChatMessageSent(string? clubID) { }
    public static void ReportClubCreated() { }
    public static void ReportClubJoined(bool firstClub) { }
    public static void ReportClubLeft() { }
    public static void ReportClubDisbanded() { }
    public static void JoinClubIncentiveShown(int incentive_ID) { }
    public static void ReportUserObtainsClubCurrency(string clubCurrency, string currencyGrantedFor, int earned) { }
    public static void ReportUserDonatedClubCurrency(string clubCurrency, int donatedValue) { }
    public static void ReportUserEarnedClubLoyalty(string clubCurrency, int loyaltyEarned) { }

    public static void ReportUserJustEarnedClubEventPoints(string? strClubEventID, string? strClubEventType, long iPointsJustEarned,
        long iTotalClubPointsThisUserScoredSoFarInThisEvent, int iClubEventGamesPlayedByThisUserInThisEvent, long iWheelhousePointsJustEarned) { }

    public static void ReportUserWonAClubEventGame(GameData gameData, string? strClubEventID, string? strClubEventType,
        long iTotalClubPointsThisUserScoredSoFarInThisEvent, int iClubEventGamesPlayedByThisUserInThisEvent) { }

    public static void ReportClubEventThatWasActiveNowCompleteForThisUser(string? strClubEventID, string? strClubEventType,
        long iClubPointsThisUserScoredInThisEvent, int iClubEventGamesPlayedByThisUserInThisEvent) { }

    public static void ReportClubEventRewardCheckedAtEndOfEvent(int iFinalClubRank, int iClubTotalScore, string? strClubEventID,
        string? strClubLeaderboardName, string? strClubEventType) { }

    public static void ReportClubClaimedAccolade(int iFinalClubRank, string? strAccoladeName, string? strAccoladeRewardType, string? strClubEventID,
        string? strClubLeaderboardName, string? strClubEventType) { }

    public static void ReportClubEventRewardsCollected(List<RewardData> rewardDataList) { }
}
