namespace Korvanta.Platform.Device;

/// <summary>Something of the device that covers the game, whichever scene stands: the game's own screens know nothing of it.</summary>
public abstract class DeviceView : Component
{
    static readonly List<DeviceView> open = [];
    bool isClosing;

    /// <summary>One of them has the player's attention; the back key is not the game's.</summary>
    public static bool IsAnyOpen => open.Exists(view => view.TakesOver);

    protected virtual bool TakesOver => true;

    /// <summary>Copies the layout that is called like the class.</summary>
    public static T Open<T>(Action<T>? setup = null) where T : DeviceView
    {
        var root = Layout.Need(typeof(T).Name).Copy();
        root.Keep();
        var view = root.Need<T>();
        open.Add(view);
        setup?.Invoke(view);
        root.Get<Animator>()?.Trigger("Open");
        return view;
    }

    public void Close()
    {
        if (isClosing) return;
        isClosing = true;
        open.Remove(this);
        Node.Get<Animator>()?.Trigger("Close");
        Node.Get<Fade>()?.Interactable = false;
        // Unseen by then, it still takes the taps that were meant for it.
        After(Ui.Kit.Farewell.Reflex, Node.Destroy, Clock.Real);
    }

    /// <summary>The back key, while this view is the uppermost. One that must be answered lets it be.</summary>
    protected virtual void OnBackKey() { }

    // A frame later, or the same press would reach what lies beneath too.
    protected override void LateFrame()
    {
        if (!Input.IsPressed(Key.Escape) || open.FindLast(view => view.TakesOver) != this) return;
        MainThread.Post(() =>
        {
            if (open.Contains(this)) OnBackKey();
        });
    }

    protected override void Destroyed() => open.Remove(this);
}
