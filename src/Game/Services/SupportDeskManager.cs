namespace Korvanta.Tevlin;

/// <summary>Questions, answers and talks with the people who help.</summary>
public sealed partial class SupportDeskManager
{
    public static SupportDeskManager Instance { get; } = new();

    public void InitForUser(UserData? user) { }
    public void Launch(UserData? user) { }
    public void LaunchSingleFAQ(UserData? user, string questionID) { }
    public int GetCachedNotificationCount() => 0;
}
