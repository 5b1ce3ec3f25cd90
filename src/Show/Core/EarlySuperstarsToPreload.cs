using System.Xml.Serialization;

namespace Korvanta.Core;

/// <summary>The superstars whose models are fetched before a beginner meets them.</summary>
public sealed class EarlySuperstarsToPreload : Serializable<EarlySuperstarsToPreload>
{
    [XmlElement("SuperstarToLoad")] public List<SuperstarToLoad> Items { get; set; } = [];

    /// <summary>Those of a chapter; before the first match is won, those of the very beginning.</summary>
    public List<SuperstarToLoad> GetSuperstarsToLoad(int highestChampIndex, bool finishedTutorial) =>
        Items.FindAll(item => (int)item.When == (finishedTutorial ? highestChampIndex : 0));
}

/// <summary>A superstar, and when he is fetched.</summary>
public sealed class SuperstarToLoad : Serializable<SuperstarToLoad>
{
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }

    /// <summary>The chapter of the championship campaign; 0 is before the first match is won.</summary>
    [XmlIgnore] public SecureInt? When { get; set; }
    [XmlAttribute("When")] public int WhenProxy { get => When; set => When = value; }
}
