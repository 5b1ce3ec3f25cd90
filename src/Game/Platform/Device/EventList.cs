using System.Text.Json.Nodes;

namespace Korvanta.Platform.Device;

/// <summary>Everything that the game has reported, one line each, for people to read: events.txt in the player's folder.
/// Nothing is written before the player has said what he allows.</summary>
public static class EventList
{
    const int Remembered = 200;
    const long LargestFile = 4 << 20;

    static readonly string[] identifying = ["plyrid", "pnm", "gcc"];
    static readonly List<(DateTime Time, string What, string Data)> held = [];
    static readonly List<string> latest = [];

    public static string File => Path.Combine(Folders.Data, "events.txt");

    /// <summary>The newest last.</summary>
    public static IReadOnlyList<string> Latest => latest;

    /// <summary>How many there were in this run.</summary>
    public static int Count { get; private set; }

    /// <summary>Whose events these are.</summary>
    public static string? Player { get; set; }

    /// <summary>The data is a JSON object, or nothing.</summary>
    public static void Add(string what, string data = "")
    {
        held.Add((Clock.Utc, what, data));
        if (Consent.Given == null) return;
        var lines = held.ConvertAll(Write);
        held.Clear();
        Count += lines.Count;
        latest.AddRange(lines);
        if (latest.Count > Remembered) latest.RemoveRange(0, latest.Count - Remembered);
        Save(lines);
    }

    static string Write((DateTime Time, string What, string Data) report) =>
        $"{report.Time:yyyy-MM-dd HH:mm:ss}  {report.What}  {(Consent.Allows(Consents.SuitableOffers) ? report.Data : WithoutName(report.Data))}".TrimEnd();

    static string WithoutName(string data)
    {
        if (data == "") return data;
        var members = JsonNode.Parse(data)!.AsObject();
        foreach (var name in identifying) members.Remove(name);
        var text = members.ToJsonString(readable);
        return string.IsNullOrEmpty(Player) ? text : text.Replace(Player, "");
    }

    static readonly System.Text.Json.JsonSerializerOptions readable = new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    static void Save(List<string> lines)
    {
        try
        {
            if (new FileInfo(File) is { Exists: true, Length: > LargestFile }) System.IO.File.Move(File, File + ".old", overwrite: true);
            System.IO.File.AppendAllLines(File, lines);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"{File} can't be written: {error.Message}"); }
    }
}
