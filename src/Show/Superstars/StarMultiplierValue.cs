using System.Xml.Serialization;

namespace Korvanta.Superstars;

/// <summary>What each star does to the base and shard points of a rarity.</summary>
public class StarMultiplierValue : Serializable<StarMultiplierValue>
{
    [XmlIgnore] public SecureString? Rarity { get; set; }
    [XmlIgnore] public SecureFloat? MultiplierAt1Star { get; set; }
    [XmlIgnore] public SecureFloat? MultiplierAt2Stars { get; set; }
    [XmlIgnore] public SecureFloat? MultiplierAt3Stars { get; set; }
    [XmlIgnore] public SecureFloat? MultiplierAt4Stars { get; set; }
    [XmlIgnore] public SecureFloat? MultiplierAt5Stars { get; set; }
    [XmlIgnore] public SecureFloat? MultiplierAt6Stars { get; set; }
    [XmlIgnore] public SecureFloat? MultiplierAt7Stars { get; set; }

    [XmlAttribute("Rarity")] public string? RarityProxy { get => Rarity; set => Rarity = new(value) { Description = "StarMultiplierValue.Rarity" }; }
    [XmlAttribute("MultiplierAt1Star")]
    public float MultiplierAt1StarProxy
    {
        get => MultiplierAt1Star;
        set => MultiplierAt1Star = new(value) { Description = "StarMultiplierValue.MultiplierAt1Star" };
    }
    [XmlAttribute("MultiplierAt2Stars")]
    public float MultiplierAt2StarsProxy
    {
        get => MultiplierAt2Stars;
        set => MultiplierAt2Stars = new(value) { Description = "StarMultiplierValue.MultiplierAt2Stars" };
    }
    [XmlAttribute("MultiplierAt3Stars")]
    public float MultiplierAt3StarsProxy
    {
        get => MultiplierAt3Stars;
        set => MultiplierAt3Stars = new(value) { Description = "StarMultiplierValue.MultiplierAt3Stars" };
    }
    [XmlAttribute("MultiplierAt4Stars")]
    public float MultiplierAt4StarsProxy
    {
        get => MultiplierAt4Stars;
        set => MultiplierAt4Stars = new(value) { Description = "StarMultiplierValue.MultiplierAt4Stars" };
    }
    [XmlAttribute("MultiplierAt5Stars")]
    public float MultiplierAt5StarsProxy
    {
        get => MultiplierAt5Stars;
        set => MultiplierAt5Stars = new(value) { Description = "StarMultiplierValue.MultiplierAt5Stars" };
    }
    [XmlAttribute("MultiplierAt6Stars")]
    public float MultiplierAt6StarsProxy
    {
        get => MultiplierAt6Stars;
        set => MultiplierAt6Stars = new(value) { Description = "StarMultiplierValue.MultiplierAt6Stars" };
    }
    [XmlAttribute("MultiplierAt7Stars")]
    public float MultiplierAt7StarsProxy
    {
        get => MultiplierAt7Stars;
        set => MultiplierAt7Stars = new(value) { Description = "StarMultiplierValue.MultiplierAt7Stars" };
    }

    public float GetMultiplierForGivenNumberOfStars(int iStars) => iStars switch
    {
        1 => MultiplierAt1Star,
        2 => MultiplierAt2Stars,
        3 => MultiplierAt3Stars,
        4 => MultiplierAt4Stars,
        5 => MultiplierAt5Stars,
        6 => MultiplierAt6Stars,
        7 => MultiplierAt7Stars,
        _ => 1f
    };
}
