namespace Korvanta.Core;

/// <summary>A place for development's figures. This build never shows it.</summary>
public sealed class DebugDisplay : Component
{
    public static DebugDisplay? Instance { get; private set; }

    protected override void Created()
    {
        if (Instance != null)
        {
            Node.Destroy();
            return;
        }
        Instance = this;
        Node.Keep();
        SetEnabled(false);
    }

    protected override void Destroyed()
    {
        if (ReferenceEquals(Instance, this)) Instance = null;
    }

    public static void SetEnabled(bool bEnabled) => Instance.SafeSetActive(false);
    public static bool IsEnabled() => Instance != null && Instance.Node.Active;
}

/// <summary>The settings of a counter that is switched off.</summary>
public sealed class FpsCounter : Component
{
    public enum Mode { Block, Text }

    public delegate string DebugInfoProc();

    public Mode mode { get; set; } = Mode.Text;
    public float updateInterval { get; set; } = 0.25f;
    public Color color { get; set; } = new(179, 179, 179);
    public float padding { get; set; } = 5;
    public bool showFrameTime { get; set; } = true;
    public bool showFullFpsInfo { get; set; }
    public string numbersFormat { get; set; } = "0.";
    public float blockScale { get; set; } = 2;
    public Color blockTextColor { get; set; } = new(255, 0, 255);
    public Color blockBackgroundColor { get; set; } = new(0, 0, 0);
    public DebugInfoProc? debugInfo { get; set; }
    public bool showDebugInfo { get; set; } = true;
    public int debugInfoOffsetX { get; set; } = 30;
    public int debugInfoOffsetY { get; set; } = 60;

    public string GetText(bool full) => "(disabled)";
    public void Reset() { }
}
