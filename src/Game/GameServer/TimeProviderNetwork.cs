namespace Korvanta.GameServer;

/// <summary>The server's time for the app clock, and the computer's as long as there is no client.</summary>
public sealed class TimeProviderNetwork : ITimeProvider
{
    public DateTime Now() => GameServerManager.IsCreated() ? GameServerManager.Instance.GetServerTime() : Clock.Utc;
}
