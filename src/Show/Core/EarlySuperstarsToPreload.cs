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
public sealed partial class SuperstarToLoad : Serializable<SuperstarToLoad>
{
    [Stored] public SecureString? ID { get; set; }

    /// <summary>The chapter of the championship campaign; 0 is before the first match is won.</summary>
    [Stored] public SecureInt? When { get; set; }
}
