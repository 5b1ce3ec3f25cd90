namespace Korvanta.Core;

/// <summary>Adds time, frame rate and memory.</summary>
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
