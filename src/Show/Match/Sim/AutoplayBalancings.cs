using System.Xml.Serialization;

namespace Korvanta.Match.Sim;

/// <summary>
/// Turns a pair of ratings into the chance that the human wins. Nearly every rule of a match rests on it.
/// </summary>
public partial class AutoplayBalancings : Serializable<AutoplayBalancings>
{
    public PostAutoplayWinMatchHealthMultiplier? PostAutoplayWinMatchHealthMultiplier { get; set; }
    public QuickSimUserImprovedChances? QuickSimUserImprovedChances { get; set; }
    [XmlElement("AutoplayBalancing")] public List<AutoplayBalancing> AutoplayBalancing { get; set; } = [];

    /// <summary>The row of a human rating, interpolated where none stands; null above the last row.</summary>
    public AutoplayBalancing? TableToUseGivenHumanValue(int iHumanValue)
    {
        AutoplayBalancing? below = null, above = null;
        foreach (var row in AutoplayBalancing)
        {
            int value = row.HumanValue;
            if (value == iHumanValue) return row;
            if (value < iHumanValue)
            {
                if (below == null || value > below.HumanValue) below = row;
            }
            else if (above == null || value < above.HumanValue) above = row;
        }
        if (below == null)
        {
            Log.Error("AutoplayBalancingClosestLowGivenHumanValue is NULL!"
                + "  This should be impossible unless the 0 table has been deleted from Configuration.xml.");
            below = new();
        }
        return above == null ? null : Sim.AutoplayBalancing.Between(below, above, iHumanValue);
    }

    /// <summary>The chance of a human rating against a computer rating; null when the table has no row for it.</summary>
    public float? WinChance(int humanRating, int cpuRating) =>
        TableToUseGivenHumanValue(humanRating)?.HumanRatingWinChanceVsGivenCPURating(cpuRating, false);
}

/// <summary>For one human rating: the computer ratings at which the human wins with 0, 10 … 100 percent, falling.</summary>
public partial class AutoplayBalancing : Serializable<AutoplayBalancing>
{
    [XmlIgnore] public SecureInt? HumanValue { get; set; }
    [XmlIgnore] public SecureInt? CPUValueWhereHumanWins0Pct { get; set; }
    [XmlIgnore] public SecureInt? CPUValueWhereHumanWins10Pct { get; set; }
    [XmlIgnore] public SecureInt? CPUValueWhereHumanWins20Pct { get; set; }
    [XmlIgnore] public SecureInt? CPUValueWhereHumanWins30Pct { get; set; }
    [XmlIgnore] public SecureInt? CPUValueWhereHumanWins40Pct { get; set; }
    [XmlIgnore] public SecureInt? CPUValueWhereHumanWins50Pct { get; set; }
    [XmlIgnore] public SecureInt? CPUValueWhereHumanWins60Pct { get; set; }
    [XmlIgnore] public SecureInt? CPUValueWhereHumanWins70Pct { get; set; }
    [XmlIgnore] public SecureInt? CPUValueWhereHumanWins80Pct { get; set; }
    [XmlIgnore] public SecureInt? CPUValueWhereHumanWins90Pct { get; set; }
    [XmlIgnore] public SecureInt? CPUValueWhereHumanWins100Pct { get; set; }

    [XmlAttribute("HumanValue")]
    public int HumanValueProxy { get => HumanValue; set => HumanValue = new(value) { Description = "AutoplayBalancing.HumanValue" }; }

    [XmlAttribute("CPUValueWhereHumanWins0Pct")]
    public int CPUValueWhereHumanWins0PctProxy
    {
        get => CPUValueWhereHumanWins0Pct;
        set => CPUValueWhereHumanWins0Pct = new(value) { Description = "AutoplayBalancing.CPUValueWhereHumanWins0Pct" };
    }

    [XmlAttribute("CPUValueWhereHumanWins10Pct")]
    public int CPUValueWhereHumanWins10PctProxy
    {
        get => CPUValueWhereHumanWins10Pct;
        set => CPUValueWhereHumanWins10Pct = new(value) { Description = "AutoplayBalancing.CPUValueWhereHumanWins10Pct" };
    }

    [XmlAttribute("CPUValueWhereHumanWins20Pct")]
    public int CPUValueWhereHumanWins20PctProxy
    {
        get => CPUValueWhereHumanWins20Pct;
        set => CPUValueWhereHumanWins20Pct = new(value) { Description = "AutoplayBalancing.CPUValueWhereHumanWins20Pct" };
    }

    [XmlAttribute("CPUValueWhereHumanWins30Pct")]
    public int CPUValueWhereHumanWins30PctProxy
    {
        get => CPUValueWhereHumanWins30Pct;
        set => CPUValueWhereHumanWins30Pct = new(value) { Description = "AutoplayBalancing.CPUValueWhereHumanWins30Pct" };
    }

    [XmlAttribute("CPUValueWhereHumanWins40Pct")]
    public int CPUValueWhereHumanWins40PctProxy
    {
        get => CPUValueWhereHumanWins40Pct;
        set => CPUValueWhereHumanWins40Pct = new(value) { Description = "AutoplayBalancing.CPUValueWhereHumanWins40Pct" };
    }

    [XmlAttribute("CPUValueWhereHumanWins50Pct")]
    public int CPUValueWhereHumanWins50PctProxy
    {
        get => CPUValueWhereHumanWins50Pct;
        set => CPUValueWhereHumanWins50Pct = new(value) { Description = "AutoplayBalancing.CPUValueWhereHumanWins50Pct" };
    }

    [XmlAttribute("CPUValueWhereHumanWins60Pct")]
    public int CPUValueWhereHumanWins60PctProxy
    {
        get => CPUValueWhereHumanWins60Pct;
        set => CPUValueWhereHumanWins60Pct = new(value) { Description = "AutoplayBalancing.CPUValueWhereHumanWins60Pct" };
    }

    [XmlAttribute("CPUValueWhereHumanWins70Pct")]
    public int CPUValueWhereHumanWins70PctProxy
    {
        get => CPUValueWhereHumanWins70Pct;
        set => CPUValueWhereHumanWins70Pct = new(value) { Description = "AutoplayBalancing.CPUValueWhereHumanWins70Pct" };
    }

    [XmlAttribute("CPUValueWhereHumanWins80Pct")]
    public int CPUValueWhereHumanWins80PctProxy
    {
        get => CPUValueWhereHumanWins80Pct;
        set => CPUValueWhereHumanWins80Pct = new(value) { Description = "AutoplayBalancing.CPUValueWhereHumanWins80Pct" };
    }

    [XmlAttribute("CPUValueWhereHumanWins90Pct")]
    public int CPUValueWhereHumanWins90PctProxy
    {
        get => CPUValueWhereHumanWins90Pct;
        set => CPUValueWhereHumanWins90Pct = new(value) { Description = "AutoplayBalancing.CPUValueWhereHumanWins90Pct" };
    }

    [XmlAttribute("CPUValueWhereHumanWins100Pct")]
    public int CPUValueWhereHumanWins100PctProxy
    {
        get => CPUValueWhereHumanWins100Pct;
        set => CPUValueWhereHumanWins100Pct = new(value) { Description = "AutoplayBalancing.CPUValueWhereHumanWins100Pct" };
    }
}

/// <summary>What is left of the health after a match won by simulation, by win chance.</summary>
public partial class PostAutoplayWinMatchHealthMultiplier : Serializable<PostAutoplayWinMatchHealthMultiplier>
{
    [XmlIgnore] public SecureFloat? WinChance0Pct { get; set; }
    [XmlIgnore] public SecureFloat? WinChance10Pct { get; set; }
    [XmlIgnore] public SecureFloat? WinChance20Pct { get; set; }
    [XmlIgnore] public SecureFloat? WinChance30Pct { get; set; }
    [XmlIgnore] public SecureFloat? WinChance40Pct { get; set; }
    [XmlIgnore] public SecureFloat? WinChance50Pct { get; set; }
    [XmlIgnore] public SecureFloat? WinChance60Pct { get; set; }
    [XmlIgnore] public SecureFloat? WinChance70Pct { get; set; }
    [XmlIgnore] public SecureFloat? WinChance80Pct { get; set; }
    [XmlIgnore] public SecureFloat? WinChance90Pct { get; set; }
    [XmlIgnore] public SecureFloat? WinChance100Pct { get; set; }
    [XmlIgnore] public SecureFloat? ChanceTagPartnerNeverCameIn { get; set; }
    [XmlIgnore] public SecureFloat? ToughMatchMax { get; set; }
    [XmlIgnore] public SecureFloat? EasyMatchMin { get; set; }

    [XmlAttribute("WinChance0Pct")] public float WinChance0PctProxy { get => WinChance0Pct; set => WinChance0Pct = value; }
    [XmlAttribute("WinChance10Pct")] public float WinChance10PctProxy { get => WinChance10Pct; set => WinChance10Pct = value; }
    [XmlAttribute("WinChance20Pct")] public float WinChance20PctProxy { get => WinChance20Pct; set => WinChance20Pct = value; }
    [XmlAttribute("WinChance30Pct")] public float WinChance30PctProxy { get => WinChance30Pct; set => WinChance30Pct = value; }
    [XmlAttribute("WinChance40Pct")] public float WinChance40PctProxy { get => WinChance40Pct; set => WinChance40Pct = value; }
    [XmlAttribute("WinChance50Pct")] public float WinChance50PctProxy { get => WinChance50Pct; set => WinChance50Pct = value; }
    [XmlAttribute("WinChance60Pct")] public float WinChance60PctProxy { get => WinChance60Pct; set => WinChance60Pct = value; }
    [XmlAttribute("WinChance70Pct")] public float WinChance70PctProxy { get => WinChance70Pct; set => WinChance70Pct = value; }
    [XmlAttribute("WinChance80Pct")] public float WinChance80PctProxy { get => WinChance80Pct; set => WinChance80Pct = value; }
    [XmlAttribute("WinChance90Pct")] public float WinChance90PctProxy { get => WinChance90Pct; set => WinChance90Pct = value; }
    [XmlAttribute("WinChance100Pct")] public float WinChance100PctProxy { get => WinChance100Pct; set => WinChance100Pct = value; }
    [XmlAttribute("ChanceTagPartnerNeverCameIn")]
    public float ChanceTagPartnerNeverCameInProxy { get => ChanceTagPartnerNeverCameIn; set => ChanceTagPartnerNeverCameIn = value; }

    [XmlAttribute("ToughMatchMax")] public float ToughMatchMaxProxy { get => ToughMatchMax; set => ToughMatchMax = value; }
    [XmlAttribute("EasyMatchMin")] public float EasyMatchMinProxy { get => EasyMatchMin; set => EasyMatchMin = value; }
}

/// <summary>Help for the human in simulated story matches that he is likely to win anyway.</summary>
public class QuickSimUserImprovedChances : Serializable<QuickSimUserImprovedChances>
{
    [XmlIgnore] public SecureFloat? HumanOver50PctWinChanceMultiplier { get; set; }
    [XmlIgnore] public SecureFloat? DontLetIncreaseCrossThreshold { get; set; }

    [XmlAttribute("HumanOver50PctWinChanceMultiplier")]
    public float HumanOver50PctWinChanceMultiplierProxy { get => HumanOver50PctWinChanceMultiplier; set => HumanOver50PctWinChanceMultiplier = value; }

    [XmlAttribute("DontLetIncreaseCrossThreshold")]
    public float DontLetIncreaseCrossThresholdProxy { get => DontLetIncreaseCrossThreshold; set => DontLetIncreaseCrossThreshold = value; }
}
