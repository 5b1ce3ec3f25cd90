using System.Xml.Serialization;

namespace Korvanta.Social;

/// <summary>The words that names and messages must not hold, in lower case.</summary>
public partial class BadWords : Serializable<BadWords>
{
    [XmlArrayItem("string")] public List<string> Words { get; set; } = [];
}
