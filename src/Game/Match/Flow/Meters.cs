namespace Korvanta.Match.Flow;

// The match's display is still being built. A member goes when the real one is there.

/// <summary>The meter of timed taps.</summary>
public sealed partial class TapMeter : Component
{
    public delegate void TapMeterAction();

    public static event TapMeterAction? OnTapMeterEnabledDo { add { } remove { } }
    public static event TapMeterAction? OnTapMeterDisabledDo { add { } remove { } }

    public static TapMeter? Instance => null;
    public bool IsMeterActive => false;
}

/// <summary>What stands over a match, with the meter of big moves.</summary>
public sealed partial class IGHUD : Component
{
    public delegate void TapMeterAction();

    public static event TapMeterAction? OnTapMeterEnabledDo { add { } remove { } }
    public static event TapMeterAction? OnTapMeterDisabledDo { add { } remove { } }

    public static IGHUD? Instance => null;
    public bool IsNewMeterActive => false;
}

public static partial class HUDController
{
    public static void PauseState(bool paused) { }
}
