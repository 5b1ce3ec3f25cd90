namespace Korvanta.GameServer;

/// <summary>The server's time for the app clock.</summary>
public sealed class TimeProviderNetwork : ITimeProvider
{
    public DateTime Now() => Clock.Utc;
}
