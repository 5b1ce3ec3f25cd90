namespace Korvanta.Tevlin;

public sealed partial class SupportDeskManager
{
    public void UnsetNotificationCallback() => onUnreadCount = null;
}
