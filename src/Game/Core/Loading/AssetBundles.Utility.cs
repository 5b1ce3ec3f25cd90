namespace Korvanta.AssetBundles;

/// <summary>What all who load bundles agree on.</summary>
public static class Utility
{
    /// <summary>The folder of the bundles that this program reads.</summary>
    public static string GetPlatformName() => "Android";
}
