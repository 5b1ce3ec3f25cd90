using System.Xml.Linq;
using Engine;
using Korvanta.Data;
using Korvanta.Server;

namespace Korvanta.Desktop;

/// <summary>In plain words, what keeps the game from starting and what the player can do about it.</summary>
static class Trouble
{
    const string FullDisk = "There is no room left on the disk. Make some, then start the game again.";

    /// <summary>Null for what no player can mend.</summary>
    public static string? Explain(Exception error) => error switch
    {
        _ when Folders.IsFull => FullDisk,
        PlatformNotSupportedException or FolderInUseException => error.Message,
        UnauthorizedAccessException or IOException => $"A file can't be read or written: {error.Message}",
        DllNotFoundException => $"A part of the system is missing: {error.Message}",
        _ => null,
    };

    /// <summary>Null when all that the game shows and plays has been made. The list of bundles is written last.</summary>
    public static string? OfContent(ServerSettings settings)
    {
        var folder = Path.Combine(settings.Content, Config.VersionNumber);
        var bundles = Path.Combine(folder, "AssetBundles");
        var list = Path.Combine(bundles, "AssetsVersionsManifest.xml");
        if (File.Exists(list) && XElement.Load(list).Elements().All(bundle => File.Exists(Path.Combine(bundles, (string?)bundle.Element("c") ?? "")))) return null;
        return $"The game's pictures, moves and sounds are missing or only half made. ./play makes them; they belong into {folder}";
    }
}
