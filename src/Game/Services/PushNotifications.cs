namespace Korvanta.Services;

/// <summary>Messages that reach the player while the game is closed.</summary>
public static partial class PushNotifications
{
    public static void Register() { }
    public static void SetBadge(int count) { }
}
