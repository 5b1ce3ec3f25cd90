namespace Korvanta.Plek.KemAppTracking.Implementation;

/// <summary>For platforms without the plug-in: tracks nothing.</summary>
public sealed class DummyAppTracking : IKemAppTracking
{
    public void LogEvent(string? eventName) { }
    public void LogEvent(string? eventName, Dictionary<string, object?>? extra) { }
    public void TrackRevenueInUsd(decimal price) { }
    public void SetPushToken(string? pushNotificationsToken) { }
    public void Dispose() { }
}
