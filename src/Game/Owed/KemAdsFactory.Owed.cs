using Korvanta.Plek.KemAds.Implementation;

namespace Korvanta.Plek.KemAds;

public static partial class KemAdsFactory
{
    public static IAdvertising CreateDummyAdvertising() => new DummyAdvertising();
}
