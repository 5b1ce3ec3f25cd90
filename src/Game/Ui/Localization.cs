namespace Korvanta.Tevlin;

/// <summary>Translates the English texts of the code. What a language lacks is shown in English.</summary>
public static class Localization
{
    public static string GetString(string key) => key;
}
