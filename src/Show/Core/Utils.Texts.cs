using System.Xml;

namespace Korvanta.Core;

public static partial class Utils
{
    /// <summary>The text from the first opening marker to the last closing one.</summary>
    public static string ExtractSubtringInBrackets(string text, string opening, string end)
    {
        int from = text.IndexOf(opening, StringComparison.Ordinal), to = text.LastIndexOf(end, StringComparison.Ordinal);
        return from >= 0 && from < to ? text[(from + 1)..to] : "";
    }

    /// <summary>Each text between two markers. Ends where a closing marker comes first.</summary>
    public static List<string> ExtractSubtringsInBrackets(string text, string opening, string end)
    {
        var found = new List<string>();
        while (true)
        {
            int from = text.IndexOf(opening, StringComparison.Ordinal), to = text.IndexOf(end, StringComparison.Ordinal);
            if (from < 0 || to <= from) return found;
            found.Add(text[(from + 1)..to]);
            text = text[(to + 1)..];
        }
    }

    public static bool XmlAttrBool(XmlNode node, string name, bool otherwise) =>
        node.Attributes?[name] is { } attribute ? bool.Parse(attribute.Value) : otherwise;

    public static string? XmlAttrStr(XmlNode node, string name, string? otherwise) => node.Attributes?[name]?.Value ?? otherwise;

    public static List<object?> PushParamsToList(params object?[] values) => [.. values];

    public static object? PopParamsFromList(object list, int index) => ((List<object?>)list).ElementAtOrDefault(index);
}
