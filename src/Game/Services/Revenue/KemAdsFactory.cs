using Korvanta.Plek.KemAds.Implementation;

namespace Korvanta.Plek.KemAds;

/// <summary>Makes the kit's adverts, on the node that the device answers to.</summary>
public static partial class KemAdsFactory
{
    public static IAdvertising CreateAdvertising(Node node, string? jsonConfig, Dictionary<string, object?>? runtimeConfig)
    {
        ArgumentNullException.ThrowIfNull(node);
        ArgumentNullException.ThrowIfNull(jsonConfig);
        return CreateAndroidAdvertising(node, jsonConfig, runtimeConfig);
    }

    public static IAdvertising CreateAndroidAdvertising(Node node, string jsonConfig, Dictionary<string, object?>? runtimeConfig)
    {
        var made = node.Add<AndroidAdvertising>();
        made.Initialize(jsonConfig, runtimeConfig);
        return made;
    }
}
