using System.Security.Cryptography;

namespace Korvanta.Vellum;

/// <summary>Facts about this device.</summary>
public static class DeviceInfo
{
    const string DeviceIdKey = "deviceid";

    /// <summary>The secret by which a server knows this installation again. Drawn once; only logins carry it, no log does.</summary>
    public static string GetAndroidID()
    {
        if (SecurePlayerPrefs.GetString(DeviceIdKey) is { Length: > 0 } known) return known;
        var id = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));
        SecurePlayerPrefs.SetString(DeviceIdKey, id);
        SecurePlayerPrefs.Save();
        return id;
    }

    /// <summary>Empty: a computer has none.</summary>
    public static string GetAdvertisingId() => "";
}

/// <summary>Facts about the installed game.</summary>
public static class GameInfo
{
    public static string GetVersionName() => Config.VersionNumber;
}
