namespace Korvanta
{
    /// <summary>For builds of another platform; there is nothing it could do here.</summary>
    public class CommonIOSPlugin;
}

namespace Korvanta.Platform
{
    public enum HapticType { SelectionChange, ImpactLight, ImpactMedium, ImpactHeavy, Success, Warning, Failure, None }

    /// <summary>A desktop does not shake; callers need not know.</summary>
    public static class HapticHelper
    {
        public static bool HapticAvailable => false;
        public static void Trigger(HapticType type) { }
    }
}

namespace Korvanta.Kem.Plugins.iOS
{
    /// <summary>The identifier of the device, where no advertising identifier exists.</summary>
    public static class IDFA
    {
        public static string QueryIDFA() => GetIDFA();
        public static string GetIDFA() => global::Korvanta.Vellum.DeviceInfo.GetAdvertisingId();
    }
}
