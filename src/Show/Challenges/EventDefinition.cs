using System.Xml.Serialization;

namespace Korvanta.Challenges;

/// <summary>One scheduled event: when, of which kind, with which bonuses.</summary>
public partial class EventDefinition : Serializable<EventDefinition>
{
    [XmlAttribute("OverrideButtonName")] public string OverrideButtonNameProxy { get; set; } = "";
    public string OverrideButtonName => Tevlin.Localization.GetString(OverrideButtonNameProxy);
    [XmlIgnore] public SecureString? InternalID { get; set; }
    [XmlAttribute("ID")] public string? InternalIDProxy { get => InternalID; set => InternalID = value; }
    [XmlIgnore] public SecureString? EventConfigID { get; set; }
    [XmlAttribute("EventConfigID")] public string? EventConfigIDProxy { get => EventConfigID; set => EventConfigID = value; }
    [XmlAttribute("ClubEventName")] public string ClubEventNameProxy { get; set; } = "";
    public string ClubEventName => Tevlin.Localization.GetString(ClubEventNameProxy);
    [XmlIgnore] public SecureString? AccoladeID { get; set; }
    [XmlAttribute("AccoladeID")] public string? AccoladeIDProxy { get => AccoladeID; set => AccoladeID = value; }

    /// <summary>Ids of wheelhouses, separated by commas; those written inside the event replace them.</summary>
    [XmlIgnore] public SecureString? WheelhouseIDs { get; set; }
    [XmlAttribute("WheelhouseIDs")] public string? WheelhouseIDsProxy { get => WheelhouseIDs; set => WheelhouseIDs = value; }
    [XmlElement("Wheelhouse")] public Wheelhouse[] Wheelhouses { get; set => field = value ?? []; } = [];
    [XmlIgnore] public DateTime EventStartDate { get; set; }
    [XmlAttribute("EventStartDate")] public string EventStartDateProxy { get => DateText.Write(EventStartDate); set => EventStartDate = ReadDate(value); }
    [XmlIgnore] public DateTime EventEndDate { get; set; }
    [XmlAttribute("EventEndDate")] public string EventEndDateProxy { get => DateText.Write(EventEndDate); set => EventEndDate = ReadDate(value); }

    /// <summary>The box for the first place; "" and "-1" leave the usual one.</summary>
    [XmlIgnore] public SecureString? PrimeEventRewardBoxIdOverride { get; set; }
    [XmlAttribute("PrimeEventRewardBoxIdOverride")]
    public string? PrimeEventRewardBoxIdOverrideProxy { get => PrimeEventRewardBoxIdOverride; set => PrimeEventRewardBoxIdOverride = value; }
    [XmlIgnore] public SecureString? ClubEventRewardBoxIdOverride { get; set; }
    [XmlAttribute("ClubEventRewardBoxIdOverride")]
    public string? ClubEventRewardBoxIdOverrideProxy { get => ClubEventRewardBoxIdOverride; set => ClubEventRewardBoxIdOverride = value; }
    [XmlIgnore] public SecureString? Image { get; set; }
    [XmlAttribute("Image")] public string? ImageProxy { get => Image; set => Image = value; }
    [XmlIgnore] public SecureString? TowerRestrictionListID { get; set; }
    [XmlAttribute("TowerRestrictionListID")]
    public string? TowerRestrictionListIDProxy { get => TowerRestrictionListID; set => TowerRestrictionListID = value; }
    [XmlIgnore] public bool DatesAreValid { get; set; } = true;

    public string EventStartDateProxyWithoutTime => DateText.WriteDay(EventStartDate);
    public string EventEndDateProxyWithoutTime => DateText.WriteDay(EventEndDate);

    DateTime ReadDate(string text)
    {
        if (DateText.TryRead(text, out var date)) return date;
        DatesAreValid = false;
        return default;
    }
}
