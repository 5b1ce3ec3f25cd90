namespace Korvanta.Plek.KemAppTracking;

/// <summary>Tells whoever sent the player here what has become of him.</summary>
public interface IKemAppTracking : IDisposable
{
    void LogEvent(string? eventName);
    void LogEvent(string? eventName, Dictionary<string, object?>? extra);
    void TrackRevenueInUsd(decimal price);
    void SetPushToken(string? pushNotificationsToken);
}
