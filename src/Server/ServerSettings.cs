namespace Korvanta.Server;

/// <summary>What can be said when a server is started. Nothing has to.</summary>
public sealed record ServerSettings
{
    public const string DatabaseName = "players.db";

    /// <summary>Holds the players' data and the keys. A game that plays here keeps its own things in the same folder.</summary>
    public string Data { get; init; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Korvanta");

    /// <summary>What the content builder wrote: a folder with "1.4.0" in it.</summary>
    public string Content { get; init; } = FindContent();

    /// <summary>0 takes any free port.</summary>
    public int Port { get; init; }

    /// <summary>Moves the server's time, and with it that of every game: for seeing an event begin, end and pay.</summary>
    public TimeSpan ClockOffset { get; init; }

    /// <summary>Refuses every login with this status: for seeing the screens that tell of it.</summary>
    public ResponseStatus? RefuseLogins { get; init; }

    /// <summary>The nickname of a player who has misbehaved, and is told so when he next comes to the menus.</summary>
    public string? Warn { get; init; }

    static string FindContent()
    {
        for (var folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
            foreach (var place in new[] { "content", "out/content" })
                if (Directory.Exists(Path.Combine(folder, place, Config.VersionNumber)))
                    return Path.Combine(folder, place);
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
