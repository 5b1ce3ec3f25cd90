namespace Korvanta.Core;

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
