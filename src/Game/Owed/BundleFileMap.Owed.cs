namespace Korvanta.Core;

/// <summary>Which screen lies in which file of a bundle: a line for each, the name and then the path.</summary>
public sealed class BundleFileMap(string lines)
{
    public IReadOnlyList<(string Name, string Path)> Files { get; } =
        [.. lines.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(line => line.Split(' ', 2)).Where(pair => pair.Length == 2).Select(pair => (pair[0], pair[1]))];

    /// <summary>Of a bundle that ships with the program.</summary>
    public static string PathOf(string bundle) => Path.Combine(Assets.Folder, "AssetBundles", AssetBundles.Utility.GetPlatformName(), bundle);
}
