using System.Xml.Serialization;

namespace Korvanta.Modes.Story;

/// <summary>All storylines by id, and the roster restrictions. A repeated storyline id fails the file.</summary>
public partial class StorylinesDataList : Serializable<StorylinesDataList>
{
    private readonly Dictionary<string, Storyline> _byId = [];

    public string? Perforce { get; set; }

    [XmlElement("Storyline")]
    public Storyline[] Storylines
    {
        get;
        set
        {
            field = value ?? [];
            foreach (var storyline in field)
                _byId.Add(storyline.IDProxy ?? "", storyline);
        }
    } = [];

    public MatchRestrictionsList MatchRestrictionsList { get; set; } = new();

    public Storyline? getByID(string? ID) => ID is null ? null : _byId.GetValueOrDefault(ID);
}

/// <summary>A series of matches with talk before and after each.</summary>
public partial class Storyline : Serializable<Storyline>
{
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }

    public StorylineConfig StorylineConfig { get; set; } = new();

    [XmlElement("StorylineSegment")] public StorylineSegment[] StorylineSegment { get; set => field = value ?? []; } = [];

    /// <summary>Offered after a defended title was lost; the cursor marks it with index -1.</summary>
    public StorylineSegment? RegainSegment { get; set; }
}

/// <summary>The settings of a storyline.</summary>
public partial class StorylineConfig : Serializable<StorylineConfig>
{
    [XmlAttribute("TitleText")] public string? TitleTextProxy { get; set; }
    [XmlIgnore] public string? TitleText => Tevlin.Localization.GetString(TitleTextProxy!);

    [XmlAttribute("IntroText")] public string? IntroTextProxy { get; set; }
    [XmlIgnore] public string? IntroText => Tevlin.Localization.GetString(IntroTextProxy!);

    /// <summary>"All", or the number of won segments that complete the storyline.</summary>
    [XmlIgnore] public SecureString? WinsRequiredForCompletion { get; set; }
    [XmlAttribute("WinsRequiredForCompletion")]
    public string? WinsRequiredForCompletionProxy { get => WinsRequiredForCompletion; set => WinsRequiredForCompletion = value; }

    [XmlAttribute] public bool LockoutWrestlersAfterUse { get; set; }
    [XmlAttribute] public bool SuccessfulStorylineCompletionWinsChampionship { get; set; }
    [XmlAttribute] public bool IsDefendingChampionship { get; set; }

    [XmlIgnore] public SecureString? Championship { get; set; }
    [XmlAttribute("Championship")] public string? ChampionshipProxy { get => Championship; set => Championship = value; }

    [XmlIgnore] public SecureInt? MinimumLevel { get; set; }
    [XmlAttribute("MinimumLevel")] public int MinimumLevelProxy { get => MinimumLevel; set => MinimumLevel = value; }

    [XmlAttribute] public bool DisablePayToResetWinLimit { get; set; }

    [XmlAttribute("RestrictionsDisplayText")] public string? RestrictionsDisplayTextProxy { get; set; }
    [XmlIgnore] public string? RestrictionsDisplayText => Tevlin.Localization.GetString(RestrictionsDisplayTextProxy!);

    [XmlAttribute] public bool LimitedTimeStoryDisableReplay { get; set; }
}

/// <summary>One match of a storyline with its talk screens, which are null when there are none.</summary>
public partial class StorylineSegment : Serializable<StorylineSegment>
{
    [XmlAttribute("SegmentIntroText")] public string? SegmentIntroTextProxy { get; set; }
    [XmlIgnore] public string? SegmentIntroText => Tevlin.Localization.GetString(SegmentIntroTextProxy!);

    [XmlElement("StorylineScreen_PreMatch")] public StorylineScreen[]? StorylineScreen_PreMatch { get; set; }
    public MatchInfo MatchInfo { get; set; } = new();
    [XmlElement("StorylineScreen_PostMatch")] public StorylineScreen[]? StorylineScreen_PostMatch { get; set; }

    /// <summary>A copy around another match.</summary>
    internal StorylineSegment With(MatchInfo match) => new()
    {
        SegmentIntroTextProxy = SegmentIntroTextProxy, StorylineScreen_PreMatch = StorylineScreen_PreMatch, MatchInfo = match, StorylineScreen_PostMatch = StorylineScreen_PostMatch,
    };
}

/// <summary>One talk screen.</summary>
public partial class StorylineScreen : Serializable<StorylineScreen>
{
    /// <summary>0 neutral, 1 the user's side, 2 the opponent's side, 3 the storyline's progress.</summary>
    [XmlIgnore] public SecureInt? TypeID { get; set; }
    [XmlAttribute("TypeID")]
    public int TypeIDProxy { get => TypeID; set => TypeID = new SecureInt(value) { Description = "StorylineScreen.TypeID" }; }

    [XmlElement("ActorInfo")] public ActorInfo[] ActorInfo { get; set => field = value ?? []; } = [];
}

/// <summary>A person on a talk screen; without text the person is shown but does not speak.</summary>
public partial class ActorInfo : Serializable<ActorInfo>
{
    [XmlAttribute] public string? ID { get; set; }

    [XmlAttribute("Text")] public string? TextProxy { get; set; }
    [XmlIgnore] public string? Text => Tevlin.Localization.GetString(TextProxy!);

    [XmlIgnore] public SecureInt? SegmentIndex { get; set; }
    [XmlAttribute("SegmentIndex")]
    public int SegmentIndexProxy { get => SegmentIndex; set => SegmentIndex = new SecureInt(value) { Description = "WrestlerData.SegmentIndex" }; }

    [XmlIgnore] public SecureInt? WrestlerToUseIndex { get; set; }
    [XmlAttribute("WrestlerToUseIndex")]
    public int WrestlerToUseIndexProxy { get => WrestlerToUseIndex; set => WrestlerToUseIndex = new SecureInt(value) { Description = "WrestlerData.WrestlerToUseIndex" }; }
}

/// <summary>The place of a storyline in a chapter, with what applies only there.</summary>
public partial class StorylineReference : Serializable<StorylineReference>
{
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }

    [XmlIgnore] public SecureString? QuickSimType { get; set; }
    [XmlAttribute("QuickSimType")] public string? QuickSimTypeProxy { get => QuickSimType; set => QuickSimType = value; }

    [XmlIgnore] public SecureString? WheelhouseIDs { get; set; }
    [XmlAttribute("WheelhouseIDs")] public string? WheelhouseIDsProxy { get => WheelhouseIDs; set => WheelhouseIDs = value; }

    /// <summary>Null when there are none.</summary>
    public string[]? GetWheelhouseIDs() => string.IsNullOrEmpty(WheelhouseIDs) ? null : ((string)WheelhouseIDs).Split(',');

    public List<Wheelhouse> GetWheelhouses() =>
        [.. (GetWheelhouseIDs() ?? []).Select(AppManager.Instance.Configuration.StorylineWheelhouses.GetByID).OfType<Wheelhouse>()];

    /// <summary>How much stronger this superstar is in the storyline, in percent.</summary>
    public int GetWheelhousePercentage(RosterPlayer rosterPlayer)
    {
        if (rosterPlayer.PlayerData() is not { } player) return 0;
        return GetWheelhouses().Sum(wheelhouse => wheelhouse.BonusPercentMultiplier * wheelhouse.Restriction switch
        {
            EWheelhouseRestriction.Faction => player.PlayerFaction.ToString() == wheelhouse.RestrictionDataProxy ? 1 : 0,
            EWheelhouseRestriction.Style => player.Style.ToString() == wheelhouse.RestrictionDataProxy ? 1 : 0,
            EWheelhouseRestriction.PlayerIDs => wheelhouse.GetPlayerIDs()?.Count(id => id == rosterPlayer.IDProxy) ?? 0,
            _ => 0,
        });
    }

    [XmlIgnore] public SecureString? StorylineRosterID { get; set; }
    [XmlAttribute("StorylineRosterID")] public string? StorylineRosterIDProxy { get => StorylineRosterID; set => StorylineRosterID = value; }

    [XmlIgnore] public SecureInt? ClubEventPoints { get; set; }
    [XmlAttribute("ClubEventPoints")] public int ClubEventPointsProxy { get => ClubEventPoints; set => ClubEventPoints = value; }
}

/// <summary>The story rosters by id. A repeated id fails the file.</summary>
public partial class StorylineRosterData : Serializable<StorylineRosterData>
{
    /// <summary>The restriction id that means no restriction.</summary>
    public static readonly SecureString None = "None";

    private readonly Dictionary<string, StorylineRoster> _byId = [];

    [XmlElement("StorylineRoster")]
    public StorylineRoster[] StorylineRosters
    {
        get;
        set
        {
            field = value ?? [];
            foreach (var roster in field)
                _byId.Add(roster.IDProxy ?? "", roster);
        }
    } = [];

    public StorylineRoster? getByID(string? ID) => ID is null ? null : _byId.GetValueOrDefault(ID);
}

/// <summary>A rule for the five slots of a roster.</summary>
public partial class StorylineRoster : Serializable<StorylineRoster>
{
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }

    [XmlAttribute] public string? RestrictionID { get; set; }
    [XmlAttribute] public string? OverrideRestrictionIDSlot1 { get; set; }
    [XmlAttribute] public string? OverrideRestrictionIDSlot2 { get; set; }
    [XmlAttribute] public string? OverrideRestrictionIDSlot3 { get; set; }
    [XmlAttribute] public string? OverrideRestrictionIDSlot4 { get; set; }
    [XmlAttribute] public string? OverrideRestrictionIDSlot5 { get; set; }
    [XmlAttribute] public bool IsRequiredSlot1 { get; set; }
    [XmlAttribute] public bool IsRequiredSlot2 { get; set; }
    [XmlAttribute] public bool IsRequiredSlot3 { get; set; }
    [XmlAttribute] public bool IsRequiredSlot4 { get; set; }
    [XmlAttribute] public bool IsRequiredSlot5 { get; set; }
    [XmlAttribute] public bool EnableGoButton { get; set; }
}
