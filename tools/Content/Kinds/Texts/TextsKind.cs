using System.Text;
using System.Text.RegularExpressions;
using Korvanta.ContentBuilder.Tables;

namespace Korvanta.ContentBuilder.Texts;

/// <summary>The language files.</summary>
public sealed partial class TextsKind : ContentKind
{
    static readonly string[] languages = ["fr", "it", "de", "es", "jp", "ko"];

    public override string Name => "texts";

    public override IEnumerable<string> Code => ["tools/Content/Kinds/Texts"];

    public override IEnumerable<Piece> Pieces(Sources sources)
    {
        var files = sources.Files(TextSource.Folder);
        return [.. languages.Select(language => Piece(language, text => text.Words.Count > 0)),
            // English stands in the game; the file only holds what reads better now.
            Piece("en", text => text.Words.ContainsKey("en")),
            new("template", files, output => output.Write("Localization/default.pot.txt", File("", _ => true)))];

        Piece Piece(string language, Predicate<Text> isListed) =>
            new(language, files, output => output.Write($"Localization/{language}.po.txt", File(language, isListed)));

        string File(string language, Predicate<Text> isListed)
        {
            StringBuilder file = new();
            foreach (var text in TextSource.Read(sources).Where(text => isListed(text)))
                file.Append($"msgid \"{text.Key}\"\nmsgstr \"{(language.Length == 0 ? text.Key : text.In(language))}\"\n\n");
            return file.ToString();
        }
    }

    public override void Check(Sources sources, Faults faults)
    {
        Dictionary<string, Text> known = [];
        foreach (var text in TextSource.Read(sources))
        {
            if (!known.TryAdd(text.Key, text)) faults.Add(text.Place, $"\"{text.Key}\"", "", $"stands in {known[text.Key].Place} too");
            if (text.Words.Keys.Any(language => language != "en"))
                foreach (var language in languages.Where(language => !text.Words.ContainsKey(language))) faults.Add(text.Place, $"\"{text.Key}\"", language, "is missing");
            foreach (var (language, words) in text.Words)
            {
                if (language != "en" && !languages.Contains(language)) faults.Add(text.Place, $"\"{text.Key}\"", language, "is no language of the game");
                if (!Places(text.Key).SetEquals(Places(words))) faults.Add(text.Place, $"\"{text.Key}\"", language, "must have the same {0} and so on");
                if (!IsClosed(words)) faults.Add(text.Place, $"\"{text.Key}\"", language, "has markup that is not closed");
            }
        }

        var tables = new GameTables(sources, new()).Write().Select(file => file.Xml);
        foreach (var (text, line) in ShownTexts.In(tables))
            if (text.Any(char.IsLetter) && !known.ContainsKey(text)) faults.Add(line, $"\"{text}\"", "has no translation in content/texts");
    }

    static HashSet<string> Places(string text) => [.. Place().Matches(text).Select(match => match.Value)];

    static bool IsClosed(string text)
    {
        Stack<string> open = [];
        foreach (System.Text.RegularExpressions.Match tag in Tag().Matches(text))
            if (tag.Groups["end"].Length == 0) open.Push(tag.Groups["name"].Value);
            else if (!open.TryPop(out var name) || name != tag.Groups["name"].Value) return false;
        return open.Count == 0;
    }

    [GeneratedRegex(@"\{[^}]*\}")]
    private static partial Regex Place();

    [GeneratedRegex("<(?<end>/?)(?<name>b|i|color|size)\\b[^>]*>")]
    private static partial Regex Tag();
}
