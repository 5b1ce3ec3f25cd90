using System.Diagnostics.CodeAnalysis;

namespace Korvanta.Tevlin;

/// <summary>Translates the English texts of the code. What a language lacks is shown in English.</summary>
public static class Localization
{
    [return: NotNullIfNotNull(nameof(key))]
    public static string? GetString(string? key) => key;
}
