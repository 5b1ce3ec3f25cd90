using System.Xml.Serialization;

namespace Korvanta.Social;

/// <summary>Words that nobody may say or be called.</summary>
public partial class BadWords : Serializable<BadWords>
{
    [XmlArrayItem("string")] public List<string> Words { get; set; } = [];

    public bool Contains(string? sentence) => GetFirst(sentence, true) != null;

    /// <summary>The first of them that the sentence is; or that it holds anywhere, when the caller or the settings ask for that.</summary>
    public string? GetFirst(string? sentence, bool bForceContainsCheckForName)
    {
        var text = (sentence ?? "").ToLowerInvariant();
        var anywhere = bForceContainsCheckForName || Books.Open.Configuration.MiscAppConfig.ProfanityFilterContainsCheck;
        // An empty entry would forbid everything.
        return Words.Find(word => word != "" && (anywhere ? text.Contains(word, StringComparison.Ordinal) : text == word));
    }
}
