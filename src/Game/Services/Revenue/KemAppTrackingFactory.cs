using Korvanta.Plek.KemAppTracking.Implementation;

namespace Korvanta.Plek.KemAppTracking;

/// <summary>Makes the kit's app tracking, on the node that the device answers to.</summary>
public static partial class KemAppTrackingFactory
{
    public static IKemAppTracking CreateAppTracking(Node node, string? jsonConfig)
    {
        ArgumentNullException.ThrowIfNull(node);
        return CreateAppTrackingAndroid(node, jsonConfig);
    }

    public static IKemAppTracking CreateAppTrackingAndroid(Node node, string? jsonConfig)
    {
        var made = node.Add<AndroidAppTracking>();
        made.Init(jsonConfig);
        return made;
    }
}
