namespace Korvanta.Analytics;

public partial class GameAnalytics
{
    public static void ReportChatMessageSent() => Send("PROG", "CHAT_MSG", With.Common, detail: "GAME");
    public static void ReportUserLoggedIntoFacebook(bool firstLogin) =>
        Send("SOCIAL", "LOGIN_FB", With.Common, data => data.TryAdd("firstFBLogin", firstLogin));
    public static void ReportUserCreatedEmailAccount() => Send("PROG", "CREATE_EMAIL_ACCOUNT", With.Common);
    public static void ReportOptedInToMarketingEmails() => Send("PROG", "OptedInToMarketingEmails", With.Common | With.Player);
    public static void ReportUserBlock(string? blockID) => Send("PROG", "USER_BLOCK", With.Common, data => data.TryAdd("idBlocked", blockID));
}
