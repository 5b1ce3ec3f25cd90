using System.Text.RegularExpressions;
using Korvanta.Tevlin;

/// <summary>Finds the text with places that a sample's words were made from, "{0} wins left" for "2 wins left", and says it in the language shown.</summary>
sealed class SampleTexts
{
    readonly List<(string Key, Regex Shape)> filled = [.. (Localization.Keys() ?? [])
        .Where(static key => key.Contains("{0}") && key.Count(char.IsLetter) > 2).OrderByDescending(static key => key.Length)
        .Select(static key => (key, new Regex($"^{Regex.Replace(Regex.Escape(key), @"\\{(\d)}", "(?<a$1>.+)")}$", RegexOptions.Singleline)))];

    public string Say(string text)
    {
        if (Localization.GetString(text) is var known && known != text) return known;
        // A button names its price after its words.
        if (text.LastIndexOf("  ") is > 0 and var gap) return Say(text[..gap].TrimEnd()) + text[gap..];
        foreach (var (key, shape) in filled)
            if (shape.Match(text) is { Success: true } match)
                return Localization.GetStringFormat(key, [.. Enumerable.Range(0, 10).Select(place => Localization.GetString(match.Groups[$"a{place}"].Value))]);
        return text;
    }
}
