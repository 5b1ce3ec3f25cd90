namespace Korvanta.Analytics;

public partial class GameAnalytics
{
    public static void ReportChatMessageSent() { }
    public static void ReportUserLoggedIntoFacebook(bool firstLogin) { }
    public static void ReportUserCreatedEmailAccount() { }
    public static void ReportOptedInToMarketingEmails() { }
    public static void ReportUserBlock(string? blockID) { }
    public static void ReportFriendInvite() { }
}
