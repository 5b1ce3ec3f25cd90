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
}
