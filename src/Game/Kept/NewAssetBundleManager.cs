namespace Korvanta.Core;

public static partial class NewAssetBundleManager
{
    public static string GetSourceAssetBundleURL(string absolutePath) => $"{absolutePath}{AssetBundles.Utility.GetPlatformName()}/";
}
