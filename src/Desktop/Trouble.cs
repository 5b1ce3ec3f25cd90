using System.Xml.Linq;
using Engine;
using Korvanta.Data;
using Korvanta.GameServer;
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

    /// <summary>Null when the shared server has answered, and in the language that this game reads.</summary>
    public static string? OfServer(HttpCall call)
    {
        if (!call.IsGood) return $"No server answers at {new Uri(call.Address).Authority}. Start it first; the README tells how.";
        var packer = new GzipEncryptedCompressor();
        try { packer.Decompress(call.Bytes, packer.encoding); }
        catch (Exception error) when (error is System.Security.Cryptography.CryptographicException or InvalidDataException or ArgumentException)
        {
            return "The server keeps its things in another folder. Start the game with the same --data as the server.";
        }
        return null;
    }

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
