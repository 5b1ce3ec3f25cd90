namespace Korvanta.Data;

/// <summary>Which build is running.</summary>
public static partial class BuildInfo
{
    /// <summary>What the release build has left among the assets, as a text named "build_tag".</summary>
    public static string buildTag => field ??= Assets.Find<string>("build_tag")?.Trim() is { Length: > 0 } tag ? tag : "NOT_TAGGED";
}
