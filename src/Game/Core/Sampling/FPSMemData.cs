namespace Korvanta.Core;

/// <summary>Adds what it knows to each record.</summary>
public abstract class FPSMemDataAbstract : Component
{
    public void Collect(FPSMemRecord record) => Fill(record);
    protected abstract void Fill(FPSMemRecord record);
}

public sealed class FPSMemDataBase : FPSMemDataAbstract
{
    FPSMemChecker? checker;

    protected override void Created()
    {
        checker = Node.Get<FPSMemChecker>();
        if (checker == null) Log.Error($"{Node.Path}: {nameof(FPSMemDataBase)} needs a {nameof(FPSMemChecker)} beside it");
    }

    protected override void Fill(FPSMemRecord record)
    {
        record.Add("timestamp", Clock.Utc.ToLocalTime());
        record.Add("fps", FPSMemChecker.FPS);
        record.Add("mem", FPSMemChecker.Memory);
    }
}

public sealed class FPSMemDataPlatform : FPSMemDataAbstract
{
    protected override void Fill(FPSMemRecord record) => record.Add("platform", AssetBundles.Utility.GetPlatformName());
}

public sealed class FPSMemDataScene : FPSMemDataAbstract
{
    protected override void Fill(FPSMemRecord record) => record.Add("scene", Scenes.Active);
}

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
        (FPS, Memory) = (0, 0);
        Node.Destroy();
    }
}
