namespace Korvanta.Tevlin;

public sealed partial class SupportDeskManager
{
    public void UnsetNotificationCallback() => _callbackUnreadMessagesCount = null;
}
