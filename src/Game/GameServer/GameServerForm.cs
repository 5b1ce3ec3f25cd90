using System.Text;

namespace Korvanta.GameServer;

/// <summary>Name and value pairs as one text. Nothing in them is escaped.</summary>
public sealed class GameServerForm
{
    public static readonly string EQ = "!@@!", AM = "!==!";

    public readonly List<GameServerFormField> fields = [];

    public void AddField(string? name, string? value) => fields.Add(new(name, value));

    public byte[] data => Encoding.UTF8.GetBytes(string.Concat(fields.Select(pair => pair.Name + EQ + pair.Value + AM)));

    public sealed record GameServerFormField(string? Name, string? Value);

    /// <summary>The server's side. A separator inside a value can't add a field: of each name the first one counts.</summary>
    public static GameServerForm Parse(ReadOnlySpan<byte> data)
    {
        var form = new GameServerForm();
        foreach (var pair in Encoding.UTF8.GetString(data).Split(AM, StringSplitOptions.RemoveEmptyEntries))
        {
            var name = pair.Split(EQ, 2);
            if (name.Length == 2 && !form.fields.Exists(field => field.Name == name[0])) form.AddField(name[0], name[1]);
        }
        return form;
    }
}
