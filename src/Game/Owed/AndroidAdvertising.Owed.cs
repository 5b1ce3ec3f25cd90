using Korvanta.Kem.Plugins.Tressle.Json;

namespace Korvanta.Plek.KemAds.Implementation;

public sealed partial class AndroidAdvertising
{
    public void AndroidAdvertisingOnCustomActionReceived(string json) => CustomActionReceived?.Invoke(new(AJson.ParseString(json)["action"], null));
}
