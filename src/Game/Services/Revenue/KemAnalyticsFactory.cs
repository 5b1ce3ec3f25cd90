using Korvanta.Kem.Plugins.KemAnalytics.Implementation;

namespace Korvanta.Kem.Plugins.KemAnalytics;

/// <summary>Makes the kit's analytics, on the node that the device answers to.</summary>
public static partial class KemAnalyticsFactory
{
    public static IKemAnalytics CreateKemAnalytics(Node node, string? jsonConfig, Dictionary<string, object?>? runtimeConfig)
    {
        ArgumentNullException.ThrowIfNull(node);
        ArgumentNullException.ThrowIfNull(jsonConfig);
        return CreateKemAnalyticsAndroid(node, jsonConfig, runtimeConfig);
    }

    public static IKemAnalytics CreateKemAnalyticsAndroid(Node node, string jsonConfig, Dictionary<string, object?>? runtimeConfig)
    {
        var made = node.Add<AndroidKemAnalytics>();
        made.Initialize(jsonConfig, runtimeConfig);
        return made;
    }
}
