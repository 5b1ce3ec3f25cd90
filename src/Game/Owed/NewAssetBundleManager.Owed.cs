namespace Korvanta.Core.Loading;

public static partial class NewAssetBundleManager
{
    public static string GetSourceAssetBundleURL(string absolutePath) => $"{absolutePath}{AssetBundles.Utility.GetPlatformName()}/";

    public static AssetRequest? CreateRequest(string? fullFolderPath, bool shouldCache, string? hash)
    {
        if (fullFolderPath == null) return null;
        SceneLoad._Instance?.SetLoadingInfoText_AssetBundle(fullFolderPath);
        return new(fullFolderPath, null, shouldCache, hash);
    }
}
