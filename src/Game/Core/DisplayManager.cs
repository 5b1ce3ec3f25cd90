namespace Korvanta.Core;

/// <summary>Size and rate of the picture.</summary>
public static partial class DisplayManager
{
    public static void SetResolutionToNative() => Engine.World.Rendering.Scale = 1;
    public static void SetResolutionByQuality() { }
    public static void SetMaximumFrameRate() => Window.FrameRate = 0;
}
