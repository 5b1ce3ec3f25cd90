using System.Xml.Serialization;

namespace Korvanta.Social;

/// <summary>Words that nobody may say or be called.</summary>
public partial class BadWords : Serializable<BadWords>
{
    [XmlArrayItem("string")] public List<string> Words { get; set; } = [];

    public bool Contains(string text) => GetFirst(text, false) != null;

    /// <summary>The first of them that the text holds, or is.</summary>
    public string? GetFirst(string text, bool wholeWord) =>
        Words.Find(word => word != "" && (wholeWord ? text == word : text.Contains(word, StringComparison.Ordinal)));
}
