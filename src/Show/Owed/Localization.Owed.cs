namespace Korvanta.Tevlin;

public static partial class Localization
{
    /// <summary>The same from a file that came with the program.</summary>
    public static void LoadFromResource(string? language)
    {
        var file = Path.Combine(AppContext.BaseDirectory, "Localization", string.IsNullOrEmpty(language) ? "default.pot.txt" : $"{language}.po.txt");
        if (File.Exists(file)) ParseLanguage(File.ReadAllText(file));
        else Log.Warning($"No language file {file}");
    }
}
