namespace Engine.Ui;

public static class Capitals
{
    /// <summary>As headings are written in any language. German has a letter without a capital of its own.</summary>
    public static string InCapitals(this string text) => text.ToUpperInvariant().Replace("ß", "SS");
}
