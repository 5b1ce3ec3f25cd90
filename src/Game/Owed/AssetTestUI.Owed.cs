namespace Korvanta.Core;

public sealed partial class AssetTestUI
{
    public void ActivateBundleList() => loadedAssetBundles.Active = true;
    public void DeactivateBundleList() => loadedAssetBundles.Active = false;
}
