namespace Korvanta.GameServer;

/// <summary>One line of a chat. Data and DataExt travel with it untouched.</summary>
public sealed class GameMessage
{
    public string? FromUserId, Message;
    public long CurrentTimeInMilliseconds, Position;
    public string? Data, DataExt;
    public bool Read;
    public long MessageNumber;
}

/// <summary>One item of the news feed.</summary>
public sealed class Notification
{
    public string? NotificationId, DeviceType;
    public bool VipOnly;
    public long StartDate, EndDate;

    /// <summary>VGP names what the item's button opens; without it there is no button. Type is "Promo", "Event" or "News".</summary>
    public string? Title, Text, VGP, Type, MinProgression, MaxProgression;
    public bool Read;
}

/// <summary>One conversation, as the list of conversations shows it.</summary>
public sealed class PrivateChatInfo
{
    public string? WithUserId, WithNickname, WithClubName, WithTeam;
    public long LastActivityTimeInMilliseconds;
    public int NumberOfUnreadMessages;
}
