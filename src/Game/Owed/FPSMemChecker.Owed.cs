namespace Korvanta.Core;

/// <summary>Measures. This build has it switched off: it takes its node away, and with that the whole sampler.</summary>
public sealed class FPSMemChecker : Component
{
    public enum AlignHorzEnum { LEFT, CENTER, RIGHT }
    public enum AlignVertEnum { UP, CENTER, DOWN }

    public static int FPS { get; private set; }

    /// <summary>In megabytes.</summary>
    public static int Memory { get; private set; }

    public float UpdateInterval { get; set; } = 0.5f;
    public AlignHorzEnum AlignHorz { get; set; }
    public AlignVertEnum AlignVert { get; set; }

    protected override void Started()
    {
        FPS = 0;
        Memory = 0;
        Node.Destroy();
    }
}
