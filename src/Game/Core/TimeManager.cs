namespace Korvanta.Core;

/// <summary>The one clock of everything that has a date: the server's time as soon as there is a server.</summary>
public static class TimeManager
{
    public enum ETimeFrom { NETWORK }

    static readonly GameServer.TimeProviderNetwork _tpNetwork = new();
    static readonly ITimeProvider _time = _tpNetwork;

    public static DateTime Now() => _time.Now();

    /// <summary>Does nothing: this clock can't be set.</summary>
    public static void SetOverride(DateTime offset) { }
}
