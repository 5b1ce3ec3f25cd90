namespace Korvanta.Kem.SoundManager.Internals;

/// <summary>Handlers that are called together. Who is added or removed inside a call is heeded from the next one on.</summary>
public interface IEvent
{
    void AddHandler(Action handler);
    void RemoveHandler(Action handler);
}

/// <summary>The library's own heartbeat and clock, which stands still while the program is in the background.</summary>
public interface IUpdatePump
{
    IEvent updateEvent { get; }

    /// <summary>After a scene has taken the place of another.</summary>
    IEvent levelLoadedEvent { get; }

    /// <summary>In seconds. A float would count in steps of 4 ms after half a day.</summary>
    double realGameTime { get; }
}
