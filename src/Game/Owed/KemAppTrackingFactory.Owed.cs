using Korvanta.Plek.KemAppTracking.Implementation;

namespace Korvanta.Plek.KemAppTracking;

public static partial class KemAppTrackingFactory
{
    public static IKemAppTracking CreateDummy() => new DummyAppTracking();
}
