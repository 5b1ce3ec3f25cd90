using Korvanta.Kem.Plugins.KemAnalytics.Implementation;

namespace Korvanta.Kem.Plugins.KemAnalytics;

public static partial class KemAnalyticsFactory
{
    public static IKemAnalytics CreateKemAnalyticsDummy() => new DummyKemAnalytics();
}
