namespace Korvanta.ContentBuilder;

/// <summary>Collects what is wrong, so that one run names everything.</summary>
public sealed class Faults
{
    readonly SortedSet<string> lines = new(StringComparer.Ordinal);

    public int Count => lines.Count;
    public IEnumerable<string> Lines => lines;

    /// <param name="place">File and line, or the file alone.</param>
    /// <param name="id">The thing that is wrong, by its id.</param>
    /// <param name="member">Which of its members.</param>
    public void Add(string place, string id, string member, string text)
    {
        lock (lines) lines.Add($"{place}: {string.Join(" ", new[] { id, member }.Where(part => part.Length > 0))}: {text}");
    }

    public void Add(Line line, string id, string text) => Add(line.Place, id, line.Key, text);

    public void Add(Faults others)
    {
        lock (lines) lines.UnionWith(others.lines);
    }

    /// <summary>Turns a source that cannot be read into a fault.</summary>
    public void Guard(string what, Action check)
    {
        try { check(); }
        catch (ContentException fault) { Add(fault.Place, what, "", fault.Message); }
        catch (Exception error) { Add("tools/Content", what, "", error.ToString()); }
    }
}
