namespace Korvanta.Core;

/// <summary>Adds the platform.</summary>
public sealed class FPSMemDataPlatform : FPSMemDataAbstract
{
    protected override void Fill(FPSMemRecord record) => record.Add("platform", AssetBundles.Utility.GetPlatformName());
}
