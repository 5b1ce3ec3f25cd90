namespace Korvanta.Data;

public static partial class BuildInfo
{
    public static string bundleId => Config.GameID;
    public static string bundleVersion => Config.VersionNumber;
    public static string bundleShortVersionString => bundleVersion;
    public static string GetBundleId() => bundleId;
    public static string GetBundleVersion() => bundleVersion;
}
