namespace Korvanta.Platform;

/// <summary>Devices that can vibrate. Read by nothing.</summary>
public sealed class HapticDeviceList : Serializable<HapticDeviceList>
{
    public string[]? HapticDevices { get; set; }
}
