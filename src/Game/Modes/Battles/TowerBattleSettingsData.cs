using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>How far a tower run has come: an id that the run compares by value.</summary>
public static class TowerBattleState
{
    public static readonly SecureString Invalid = "Invalid";
    public static readonly SecureString ChoosingRoster = "ChoosingRoster";
    public static readonly SecureString PlayingMatches = "PlayingMatches";
    public static readonly SecureString CollectingReward = "CollectingReward";
}

/// <summary>Levels, restrictions, opponents and prices of the tower run.</summary>
public partial class TowerBattleSettingsData : Serializable<TowerBattleSettingsData>
{
    public TowerBattleListOfRestrictionLists TowerBattleListOfRestrictionLists { get; set; } = new();
    public TowerBattleLevels TowerBattleLevels { get; set; } = new();
    public TowerBattleBackupTeams TowerBattleBackupTeams { get; set; } = new();
    public TowerBattleMatchingLevels TowerBattleMatchingLevels { get; set; } = new();
    public TowerBattleStartCosts TowerBattleStartCosts { get; set; } = new();
    [XmlElement] public TowerBattleLevelWinPointsInfo[] TowerBattleLevelWinPointsInfo { get; set => field = value ?? []; } = [];
    public TowerBattleUnlockSuperstarCosts TowerBattleUnlockSuperstarCosts { get; set; } = new();
}

public partial class TowerBattleListOfRestrictionLists : Serializable<TowerBattleListOfRestrictionLists>
{
    [XmlElement] public TowerBattleRestrictionList[] TowerBattleRestrictionList { get; set => field = value ?? []; } = [];

    public TowerBattleRestrictionList? getByID(string strID) => Array.Find(TowerBattleRestrictionList, list => list.ID == strID);
}

/// <summary>One restriction for each level of a run, repeated from the start when the run goes on.</summary>
public partial class TowerBattleRestrictionList : Serializable<TowerBattleRestrictionList>
{
    [XmlAttribute] public string? ID { get; set; }

    /// <summary>Takes part in the daily rotation.</summary>
    [XmlAttribute("Generic")] public bool IsGeneric { get; set; }

    [XmlElement("TowerBattleRestriction")] public List<TowerBattleRestriction> TowerBattleRestrictions { get; set; } = [];
}

public partial class TowerBattleRestriction
{
    [XmlAttribute] public string? ID { get; set; }

    [XmlIgnore] public SecureString? RestrictionID { get; set; }
    [XmlAttribute("RestrictionID")] public string? RestrictionIDProxy { get => RestrictionID; set => RestrictionID = value; }
}

public partial class TowerBattleLevels : Serializable<TowerBattleLevels>
{
    [XmlElement("TowerBattleLevel")] public TowerBattleLevel[] TowerBattleLevelsList { get; set => field = value ?? []; } = [];
}

/// <summary>Boxes and time limit of the level that follows the given number of won levels.</summary>
public partial class TowerBattleLevel
{
    [XmlIgnore] public SecureInt? TowerWins { get; set; }
    [XmlAttribute("TowerWins")] public int TowerWinsProxy { get => TowerWins; set => TowerWins = value; }

    [XmlIgnore] public SecureString? WinRewardBoxID { get; set; }
    [XmlAttribute("WinRewardBoxID")] public string? WinRewardBoxIDProxy { get => WinRewardBoxID; set => WinRewardBoxID = value; }

    [XmlIgnore] public SecureString? LoseRewardBoxID { get; set; }
    [XmlAttribute("LoseRewardBoxID")] public string? LoseRewardBoxIDProxy { get => LoseRewardBoxID; set => LoseRewardBoxID = value; }

    [XmlIgnore] public SecureInt? TimeLimitToCompleteLevelInMinutes { get; set; }
    [XmlAttribute("TimeLimitToCompleteLevelInMinutes")] public int TimeLimitToCompleteLevelInMinutesProxy { get => TimeLimitToCompleteLevelInMinutes; set => TimeLimitToCompleteLevelInMinutes = value; }

    [XmlAttribute] public bool IsMajor { get; set; }
}

public partial class TowerBattleStartCosts : Serializable<TowerBattleStartCosts>
{
    [XmlElement("TowerBattleStartCost")] public TowerBattleStartCost[] TowerBattleStartCostList { get; set => field = value ?? []; } = [];
}

/// <summary>The price of a run after so many runs on the same day.</summary>
public partial class TowerBattleStartCost
{
    [XmlIgnore] public SecureInt? GamesPlayed { get; set; }
    [XmlAttribute("GamesPlayed")] public int GamesPlayedProxy { get => GamesPlayed; set => GamesPlayed = value; }

    [XmlElement("PriceObjectCurrency")] public PriceObjectCurrency? CurrencyPriceObject { get; set; }
}

/// <summary>Club event points for winning a level, counted from 1.</summary>
public partial class TowerBattleLevelWinPointsInfo : Serializable<TowerBattleLevelWinPointsInfo>
{
    [XmlIgnore] public SecureInt? Wins { get; set; }
    [XmlAttribute("Wins")] public int WinsProxy { get => Wins; set => Wins = new SecureInt(value) { Description = "TowerBattleLevelWinPointsInfo.Wins" }; }

    [XmlIgnore] public SecureInt? PointsForWin { get; set; }
    [XmlAttribute("PointsForWin")] public int PointsForWinProxy { get => PointsForWin; set => PointsForWin = new SecureInt(value) { Description = "TowerBattleLevelWinPointsInfo.PointsForWin" }; }

    [XmlIgnore] public SecureInt? PointsForPerfectBonus { get; set; }
    [XmlAttribute("PointsForPerfectBonus")] public int PointsForPerfectBonusProxy { get => PointsForPerfectBonus; set => PointsForPerfectBonus = new SecureInt(value) { Description = "TowerBattleLevelWinPointsInfo.PointsForPerfectBonus" }; }
}

public partial class TowerBattleUnlockSuperstarCosts
{
    [XmlElement("TowerBattleUnlockSuperstarCost")] public TowerBattleUnlockSuperstarCost[] TowerBattleUnlockSuperstarCostList { get; set => field = value ?? []; } = [];
}

/// <summary>The price of freeing a locked-out superstar whose rating lies in the range.</summary>
public partial class TowerBattleUnlockSuperstarCost
{
    [XmlIgnore] public SecureInt? MinRating { get; set; }
    [XmlAttribute("MinRating")] public int MinRatingProxy { get => MinRating; set => MinRating = value; }

    [XmlIgnore] public SecureInt? MaxRating { get; set; }
    [XmlAttribute("MaxRating")] public int MaxRatingProxy { get => MaxRating; set => MaxRating = value; }

    [XmlElement("PriceObjectCurrency")] public PriceObjectCurrency? CurrencyPriceObject { get; set; }
}
