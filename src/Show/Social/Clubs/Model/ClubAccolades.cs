using System.Xml.Serialization;

namespace Korvanta.ClubFramework;

/// <summary>For each accolade and tier the club event in which the club won it. It counts for all events of that group.</summary>
public partial class ClubAccolades : Serializable<ClubAccolades>
{
    public const string GOLD_TIER = "Gold";
    public const string SILVER_TIER = "Silver";
    public const string BRONZE_TIER = "Bronze";
    public const string POINTS_ACCOLADE = "Points";
    public const string ENERGY_ACCOLADE = "Energy";
    public const string TIMER_ACCOLADE = "Timer";
    public const string FORGIVE_ACCOLADE = "Forgive";

    public static readonly IReadOnlyList<string> Types = [POINTS_ACCOLADE, ENERGY_ACCOLADE, TIMER_ACCOLADE, FORGIVE_ACCOLADE];

    [XmlIgnore] public SecureString? ClubEventIdForGoldPointsAccolade { get; set; }
    [XmlAttribute("ClubEventIdForGoldPointsAccolade")]
    public string? ClubEventIdForGoldPointsAccoladeProxy { get => ClubEventIdForGoldPointsAccolade; set => ClubEventIdForGoldPointsAccolade = value; }

    [XmlIgnore] public SecureString? ClubEventIdForSilverPointsAccolade { get; set; }
    [XmlAttribute("ClubEventIdForSilverPointsAccolade")]
    public string? ClubEventIdForSilverPointsAccoladeProxy { get => ClubEventIdForSilverPointsAccolade; set => ClubEventIdForSilverPointsAccolade = value; }

    [XmlIgnore] public SecureString? ClubEventIdForBronzePointsAccolade { get; set; }
    [XmlAttribute("ClubEventIdForBronzePointsAccolade")]
    public string? ClubEventIdForBronzePointsAccoladeProxy { get => ClubEventIdForBronzePointsAccolade; set => ClubEventIdForBronzePointsAccolade = value; }

    [XmlIgnore] public SecureString? ClubEventIdForGoldEnergyAccolade { get; set; }
    [XmlAttribute("ClubEventIdForGoldEnergyAccolade")]
    public string? ClubEventIdForGoldEnergyAccoladeProxy { get => ClubEventIdForGoldEnergyAccolade; set => ClubEventIdForGoldEnergyAccolade = value; }

    [XmlIgnore] public SecureString? ClubEventIdForSilverEnergyAccolade { get; set; }
    [XmlAttribute("ClubEventIdForSilverEnergyAccolade")]
    public string? ClubEventIdForSilverEnergyAccoladeProxy { get => ClubEventIdForSilverEnergyAccolade; set => ClubEventIdForSilverEnergyAccolade = value; }

    [XmlIgnore] public SecureString? ClubEventIdForBronzeEnergyAccolade { get; set; }
    [XmlAttribute("ClubEventIdForBronzeEnergyAccolade")]
    public string? ClubEventIdForBronzeEnergyAccoladeProxy { get => ClubEventIdForBronzeEnergyAccolade; set => ClubEventIdForBronzeEnergyAccolade = value; }

    [XmlIgnore] public SecureString? ClubEventIdForGoldTimerAccolade { get; set; }
    [XmlAttribute("ClubEventIdForGoldTimerAccolade")]
    public string? ClubEventIdForGoldTimerAccoladeProxy { get => ClubEventIdForGoldTimerAccolade; set => ClubEventIdForGoldTimerAccolade = value; }

    [XmlIgnore] public SecureString? ClubEventIdForSilverTimerAccolade { get; set; }
    [XmlAttribute("ClubEventIdForSilverTimerAccolade")]
    public string? ClubEventIdForSilverTimerAccoladeProxy { get => ClubEventIdForSilverTimerAccolade; set => ClubEventIdForSilverTimerAccolade = value; }

    [XmlIgnore] public SecureString? ClubEventIdForBronzeTimerAccolade { get; set; }
    [XmlAttribute("ClubEventIdForBronzeTimerAccolade")]
    public string? ClubEventIdForBronzeTimerAccoladeProxy { get => ClubEventIdForBronzeTimerAccolade; set => ClubEventIdForBronzeTimerAccolade = value; }

    [XmlIgnore] public SecureString? ClubEventIdForGoldForgiveAccolade { get; set; }
    [XmlAttribute("ClubEventIdForGoldForgiveAccolade")]
    public string? ClubEventIdForGoldForgiveAccoladeProxy { get => ClubEventIdForGoldForgiveAccolade; set => ClubEventIdForGoldForgiveAccolade = value; }

    [XmlIgnore] public SecureString? ClubEventIdForSilverForgiveAccolade { get; set; }
    [XmlAttribute("ClubEventIdForSilverForgiveAccolade")]
    public string? ClubEventIdForSilverForgiveAccoladeProxy { get => ClubEventIdForSilverForgiveAccolade; set => ClubEventIdForSilverForgiveAccolade = value; }

    [XmlIgnore] public SecureString? ClubEventIdForBronzeForgiveAccolade { get; set; }
    [XmlAttribute("ClubEventIdForBronzeForgiveAccolade")]
    public string? ClubEventIdForBronzeForgiveAccoladeProxy { get => ClubEventIdForBronzeForgiveAccolade; set => ClubEventIdForBronzeForgiveAccolade = value; }
}
