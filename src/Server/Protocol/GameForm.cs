using System.Text;
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Net.Http.Headers;
using static Korvanta.GameServer.GameServerFields;

namespace Korvanta.Server.Protocol;

/// <summary>The one call that travels as a form: pairs of name and value in the file part "data" of a multipart body.</summary>
public sealed class GameForm
{
    const int MostFields = 20;

    static readonly HashSet<string> fixedNames = [SESSION_ID, GAME_ID, METADATA, NEXT_TURN_USER_ID];

    readonly Dictionary<string, string> head = [];

    public string? SessionId => head.GetValueOrDefault(SESSION_ID);
    public string? GameId => head.GetValueOrDefault(GAME_ID);
    public string? NextTurn => head.GetValueOrDefault(NEXT_TURN_USER_ID);
    public List<GameAttribute> Attributes { get; } = [];

    /// <exception cref="InvalidDataException">It is no such form.</exception>
    public static async Task<GameForm> Read(byte[] body, string? contentType)
    {
        if (!MediaTypeHeaderValue.TryParse(contentType, out var type)
            || HeaderUtilities.RemoveQuotes(type.Boundary).Value is not { Length: > 0 and <= 200 } boundary)
            throw new InvalidDataException("No form");
        var parts = new MultipartReader(boundary, new MemoryStream(body));
        while (await parts.ReadNextSectionAsync() is { } part)
            if (ContentDispositionHeaderValue.TryParse(part.ContentDisposition, out var name) && HeaderUtilities.RemoveQuotes(name.Name) == "data")
                return Parse(await new StreamReader(part.Body, Encoding.UTF8).ReadToEndAsync());
        throw new InvalidDataException("The form has no data");
    }

    // Values aren't escaped, so a separator inside a name of a player could pose as a field of its own: the fixed fields
    // come first and once, and whatever repeats one is refused.
    static GameForm Parse(string text)
    {
        var form = new GameForm();
        var names = new HashSet<string>();
        foreach (var pair in text.Split(GameServerForm.AM)[..^1])
        {
            var at = pair.IndexOf(GameServerForm.EQ, StringComparison.Ordinal);
            if (at <= 0 || !names.Add(pair[..at]) || names.Count > MostFields) throw new InvalidDataException("A field is broken or comes twice");
            var (name, value) = (pair[..at], pair[(at + GameServerForm.EQ.Length)..]);
            if (fixedNames.Contains(name)) form.head.Add(name, value);
            else if (form.head.Count == fixedNames.Count) form.Attributes.Add(new() { AttributeName = name, AttributeValue = value });
            else throw new InvalidDataException("The fixed fields come first");
        }
        return form.head.Count == fixedNames.Count ? form : throw new InvalidDataException("A fixed field is missing");
    }
}
