namespace Korvanta.Home;

public sealed partial class ScreenHomeAlerts
{
    public void SetupChatAlerts(bool unreadChat)
    {
        if (unreadChat) Mark(_UnreadChatAlert, _NavPlayAlert);
    }
}
