using System.Xml.Serialization;

namespace Korvanta.Challenges;

/// <summary>A pool of bonus rules that events or storylines name by id.</summary>
public partial class Wheelhouses : Serializable<Wheelhouses>
{
    [XmlElement("Wheelhouse")] public Wheelhouse[] Items { get; set => field = value ?? []; } = [];

    public Wheelhouse? GetByID(string? ID) =>
        string.IsNullOrEmpty(ID) ? null : Array.Find(Items, wheelhouse => wheelhouse.ID == ID);
}

/// <summary>A bonus for superstars of a brand, of a style or from a list.</summary>
public partial class Wheelhouse : Serializable<Wheelhouse>
{
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = new(value) { Description = "Wheelhouse.Internal_ID" }; }
    [XmlAttribute] public EWheelhouseRestriction Restriction { get; set; }

    /// <summary>The name of a brand or style, or ids of superstars separated by commas.</summary>
    [XmlIgnore] public SecureString? RestrictionData { get; set; }
    [XmlAttribute("RestrictionData")]
    public string? RestrictionDataProxy
    {
        get => RestrictionData;
        set => RestrictionData = new(value) { Description = "Wheelhouse.Internal_RestrictionData" };
    }
    [XmlIgnore] public SecureInt BonusPercentMultiplier { get; set; } = new();
    [XmlAttribute("BonusPercentMultiplier")]
    public int BonusPercentMultiplierProxy
    {
        get => BonusPercentMultiplier;
        set => BonusPercentMultiplier = new(value) { Description = "Wheelhouse.BonusPercentMultiplier" };
    }
    [XmlAttribute("Description")] public string DescriptionProxy { get; set; } = "";
    public string Description => Tevlin.Localization.GetString(DescriptionProxy);
    [XmlIgnore] public SecureString? RelatedRewardBoxes { get; set; }
    [XmlAttribute("RelatedRewardBoxes")]
    public string? RelatedRewardBoxesProxy
    {
        get => RelatedRewardBoxes;
        set => RelatedRewardBoxes = new(value) { Description = "Wheelhouse.Internal_RelatedRewardBoxes" };
    }

    public string[]? GetPlayerIDs() =>
        Restriction == EWheelhouseRestriction.PlayerIDs && (string?)RestrictionData is { Length: > 0 } ids ? ids.Split(',') : null;

    public bool IsPlayerInRestrictionList(string? playerID) => GetPlayerIDs()?.Contains(playerID) ?? false;
}

/// <summary>What a wheelhouse looks at.</summary>
public enum EWheelhouseRestriction { Faction, Style, PlayerIDs }
