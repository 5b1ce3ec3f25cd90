using System.Xml.Serialization;

namespace Korvanta.Challenges;

/// <summary>The achievements in five lists of rising difficulty. Their ids run on from 0 through all five.</summary>
public partial class AchievementsData : Serializable<AchievementsData>
{
    public BeginnerAchievements BeginnerAchievements { get; set; } = new();
    public AdvancedAchievements AdvancedAchievements { get; set; } = new();
    public ExpertAchievements ExpertAchievements { get; set; } = new();
    public InsaneAchievements InsaneAchievements { get; set; } = new();
    public ImpossibleAchievements ImpossibleAchievements { get; set; } = new();
}

/// <summary>One list and the name of its difficulty.</summary>
public abstract class AchievementList<T>(SecureString level) : Serializable<T> where T : class
{
    [XmlIgnore] public SecureString Level { get; } = level;
    [XmlElement("AchievementItem")] public List<AchievementItem> Items { get; set; } = [];
}

public partial class BeginnerAchievements() : AchievementList<BeginnerAchievements>(AchievementLevels.BEGINNER);

public partial class AdvancedAchievements() : AchievementList<AdvancedAchievements>(AchievementLevels.ADVANCED);

public partial class ExpertAchievements() : AchievementList<ExpertAchievements>(AchievementLevels.EXPERT);

public partial class InsaneAchievements() : AchievementList<InsaneAchievements>(AchievementLevels.INSANE);

public partial class ImpossibleAchievements() : AchievementList<ImpossibleAchievements>(AchievementLevels.IMPOSSIBLE);

/// <summary>A long-term goal with three targets and a box for each.</summary>
public partial class AchievementItem : Serializable<AchievementItem>
{
    [Stored(Report = "AchievementsData.Internal_ID")] public SecureInt ID { get; set; } = new();
    [XmlAttribute("Name")] public string NameProxy { get; set; } = "";
    public string Name => Tevlin.Localization.GetString(NameProxy);
    [Stored(Report = "AchievementsData.Internal_Bronze")] public SecureInt Bronze { get; set; } = new();
    [Stored(Report = "AchievementsData.Internal_Silver")] public SecureInt Silver { get; set; } = new();
    [Stored(Report = "AchievementsData.Internal_Gold")] public SecureInt Gold { get; set; } = new();
    [Stored] public SecureString? BronzeRewardBoxID { get; set; }
    [Stored] public SecureString? SilverRewardBoxID { get; set; }
    [Stored] public SecureString? GoldRewardBoxID { get; set; }
    [Stored] public SecureString? AchievementType { get; set; }
    [Stored] public SecureString? AchievementTypeSecondary { get; set; }
}

/// <summary>The titles of the five lists.</summary>
public static class AchievementLevels
{
    public static readonly SecureString BEGINNER = "BEGINNER";
    public static readonly SecureString ADVANCED = "ADVANCED";
    public static readonly SecureString EXPERT = "EXPERT";
    public static readonly SecureString INSANE = "INSANE";
    public static readonly SecureString IMPOSSIBLE = "IMPOSSIBLE";
}

/// <summary>The categories in which achievements are shown.</summary>
public static class EAchSortCategory
{
    public static readonly SecureString Beginner = "Beginner";
    public static readonly SecureString Advanced = "Advanced";
    public static readonly SecureString Expert = "Expert";
    public static readonly SecureString Insane = "Insane";
    public static readonly SecureString Impossible = "Impossible";
}

/// <summary>What an achievement counts.</summary>
public static class EAchievements
{
    public static readonly SecureString WINMATCHES = "WINMATCHES";
    public static readonly SecureString COMPLETESTORYLINE = "COMPLETESTORYLINE";
    public static readonly SecureString COMPLETECHAPTER = "COMPLETECHAPTER";
    public static readonly SecureString CAPTURECHAMPIONSHIPS = "CAPTURECHAMPIONSHIPS";
    public static readonly SecureString EVENTCASH = "EVENTCASH";
    public static readonly SecureString STORYLINECASH = "STORYLINECASH";
    public static readonly SecureString GETXWRESTLERSTO2STARS = "GETXWRESTLERSTO2STARS";
    public static readonly SecureString GETXWRESTLERSTO3STARS = "GETXWRESTLERSTO3STARS";
    public static readonly SecureString GETXWRESTLERSTO4STARS = "GETXWRESTLERSTO4STARS";
    public static readonly SecureString GETXWRESTLERSTO5STARS = "GETXWRESTLERSTO5STARS";
    public static readonly SecureString GETXWRESTLERSTO6STARS = "GETXWRESTLERSTO6STARS";
    public static readonly SecureString GETXWRESTLERSTO7STARS = "GETXWRESTLERSTO7STARS";
    public static readonly SecureString BRANDBATTLEWINS = "BRANDBATTLEWINS";
    public static readonly SecureString SUPERSTARSUNLOCKED = "SUPERSTARSUNLOCKED";
}

/// <summary>Which superstars or matches an achievement counts.</summary>
public static class ESubAchievements
{
    public static readonly SecureString NONE = "NONE";
    public static readonly SecureString CHARISMATIC = "CHARISMATIC";
    public static readonly SecureString HIGHFLYER = "HIGHFLYER";
    public static readonly SecureString POWERHOUSE = "POWERHOUSE";
    public static readonly SecureString CUNNING = "CUNNING";
    public static readonly SecureString SPECIALIST = "SPECIALIST";
    public static readonly SecureString WOMEN = "WOMEN";
    public static readonly SecureString MEN = "MEN";
    public static readonly SecureString TAGTEAM = "TAGTEAM";
    public static readonly SecureString FEN = "FEN";
    public static readonly SecureString VEXMOOR = "VEXMOOR";
    public static readonly SecureString QXL = "QXL";
    public static readonly SecureString CLASSIC = "CLASSIC";
    public static readonly SecureString HALLOFFAME = "HALLOFFAME";
    public static readonly SecureString FACTIONTARSEL = "FACTIONTARSEL";
    public static readonly SecureString COMMON = "COMMON";
    public static readonly SecureString UNCOMMON = "UNCOMMON";
    public static readonly SecureString RARE = "RARE";
    public static readonly SecureString ULTRARARE = "ULTRARARE";
    public static readonly SecureString EPIC = "EPIC";
}
