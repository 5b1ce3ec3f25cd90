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

/// <summary>The one pump, made when first needed.</summary>
public static class UpdatePump
{
    static UpdatePumpBehaviour? instance;

    public static IUpdatePump Instance
    {
        get
        {
            if (instance != null) return instance;
            var node = new Node("ZZZ_MessagePump");
            node.Keep();
            return instance = node.Add<UpdatePumpBehaviour>();
        }
    }

    public static void Destroy()
    {
        if (instance != null) instance.Node.DestroyNow();
        instance = null;
    }
}

public sealed class UpdatePumpBehaviour : Component, IUpdatePump
{
    readonly EventImplementation _updateEvent = new(), _levelLoadedEvent = new();
    double _timeDifference, _pauseStartedTime;

    public IEvent updateEvent => _updateEvent;
    public IEvent levelLoadedEvent => _levelLoadedEvent;
    public double realGameTime => Clock.Real.Now - _timeDifference;

    protected override void Created() => Scenes.Loaded += OnLoaded;
    protected override void Destroyed() => Scenes.Loaded -= OnLoaded;
    protected override void EachFrame() => _updateEvent.CallHandlers();

    protected override void AppPaused(bool paused)
    {
        if (paused) _pauseStartedTime = Clock.Real.Now;
        else _timeDifference += Clock.Real.Now - _pauseStartedTime;
    }

    void OnLoaded(string scene, bool added)
    {
        if (!added) _levelLoadedEvent.CallHandlers();
    }

    sealed class EventImplementation : IEvent
    {
        readonly HashSet<Action> _handlers = [], _toAdd = [], _toRemove = [];

        public void AddHandler(Action handler)
        {
            _toAdd.Add(handler);
            _toRemove.Remove(handler);
        }

        public void RemoveHandler(Action handler)
        {
            _toRemove.Add(handler);
            _toAdd.Remove(handler);
        }

        public void CallHandlers()
        {
            _handlers.UnionWith(_toAdd);
            _toAdd.Clear();
            _handlers.ExceptWith(_toRemove);
            _toRemove.Clear();
            foreach (var handler in _handlers) handler();
        }
    }
}
