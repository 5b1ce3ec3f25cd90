namespace Korvanta.Tevlin;

/// <summary>Questions, answers and talks with the people who help.</summary>
public sealed partial class SupportDeskManager
{
    public static SupportDeskManager Instance { get; } = new();

    public void InitForUser(UserData? user) { }
    public void Launch(UserData? user) { }
    public void LaunchSingleFAQ(UserData? user, string questionID) { }

    /// <summary>Unread answers, as far as known.</summary>
    public int GetCachedNotificationCount() => 0;

    /// <summary>Reports each new count to the callback, until it is unset or replaced.</summary>
    public void GetNotificationCountAsync(Action<int> callback) { }
    public void UnsetNotificationCallback() { }
    public void RegisterForFCM(string registerID) { }
}
