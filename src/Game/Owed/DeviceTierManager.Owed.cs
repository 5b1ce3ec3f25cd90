namespace Korvanta.Core;

/// <summary>How powerful the device is, for prices that go by it.</summary>
public static class DeviceTierManager
{
    const int HighestTier = 5;

    public static int GetDeviceTierForCurrentDevice() => Math.Min(AndroidQualitySettings.Quality.Tier, HighestTier);
}
