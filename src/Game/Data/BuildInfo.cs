using Engine.Content;

namespace Korvanta.Data;

/// <summary>Which build is running.</summary>
public static class BuildInfo
{
    /// <summary>What the release build has left among the assets, as a text named "build_tag".</summary>
    public static string buildTag => field ??= Assets.Find<string>("build_tag")?.Trim() is { Length: > 0 } tag ? tag : "NOT_TAGGED";

    public static string bundleId => Config.GameID;
    public static string bundleVersion => Config.VersionNumber;
    public static string bundleShortVersionString => bundleVersion;

    public static string GetBundleId() => bundleId;
    public static string GetBundleVersion() => bundleVersion;
}
