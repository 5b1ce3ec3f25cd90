using System.Xml.Serialization;

namespace Korvanta.Ui.Tutorial;

/// <summary>The user levels between which each help of the menus shows.</summary>
public sealed class HelpManagerValues
{
    [XmlIgnore] public SecureInt? YourTurnPlayHelpLevel { get; set; }
    [XmlAttribute("YourTurnPlayHelpLevel")]
    public int YourTurnPlayHelpLevelProxy
    {
        get => YourTurnPlayHelpLevel;
        set => YourTurnPlayHelpLevel = value;
    }

    [XmlIgnore] public SecureInt? YourTurnDraftHelpLevel { get; set; }
    [XmlAttribute("YourTurnDraftHelpLevel")]
    public int YourTurnDraftHelpLevelProxy
    {
        get => YourTurnDraftHelpLevel;
        set => YourTurnDraftHelpLevel = value;
    }

    [XmlIgnore] public SecureInt? YourTurnEventMaxClubLevelHelp { get; set; }
    [XmlAttribute("YourTurnEventMaxClubLevelHelp")]
    public int YourTurnEventClubLevelHelpProxy
    {
        get => YourTurnEventMaxClubLevelHelp;
        set => YourTurnEventMaxClubLevelHelp = value;
    }

    [XmlIgnore] public SecureInt? YourTurnDailyLimitedEventHelpLevel { get; set; }
    [XmlAttribute("YourTurnDailyLimitedEventHelpLevel")]
    public int YourTurnDailyLimitedHelpLevelProxy
    {
        get => YourTurnDailyLimitedEventHelpLevel;
        set => YourTurnDailyLimitedEventHelpLevel = value;
    }

    [XmlIgnore] public SecureInt? YourTurnPVPLevel { get; set; }
    [XmlAttribute("YourTurnPVPLevel")]
    public int YourTurnPVPLevelProxy
    {
        get => YourTurnPVPLevel;
        set => YourTurnPVPLevel = value;
    }

    [XmlIgnore] public SecureInt? YourTurnChampionshipHelpLevel { get; set; }
    [XmlAttribute("YourTurnChampionshipHelpLevel")]
    public int YourTurnChampionshipHelpLevelProxy
    {
        get => YourTurnChampionshipHelpLevel;
        set => YourTurnChampionshipHelpLevel = value;
    }

    [XmlIgnore] public SecureInt? ChangeNameHelpMinLevel { get; set; }
    [XmlAttribute("ChangeNameHelpMinLevel")]
    public int ChangeNameHelpMinLevelProxy
    {
        get => ChangeNameHelpMinLevel;
        set => ChangeNameHelpMinLevel = value;
    }

    [XmlIgnore] public SecureInt? AchievementHelpMinLevel { get; set; }
    [XmlAttribute("AchievementHelpMinLevel")]
    public int AchievementHelpMinLevelProxy
    {
        get => AchievementHelpMinLevel;
        set => AchievementHelpMinLevel = value;
    }

    [XmlIgnore] public SecureInt? ImproveHelpLevel { get; set; }
    [XmlAttribute("ImproveHelpLevel")]
    public int ImproveHelpLevelProxy
    {
        get => ImproveHelpLevel;
        set => ImproveHelpLevel = value;
    }

    [XmlIgnore] public SecureInt? HealthHelpMaxLevel { get; set; }
    [XmlAttribute("HealthHelpMaxLevel")]
    public int HealthHelpMaxLevelProxy
    {
        get => HealthHelpMaxLevel;
        set => HealthHelpMaxLevel = value;
    }

    [XmlIgnore] public SecureInt? MinUserLevelToRemindUserAboutDailyObjectivesViaBouncyFlow { get; set; }
    [XmlAttribute("MinUserLevelToRemindUserAboutDailyObjectivesViaBouncyFlow")]
    public int MinUserLevelToRemindUserAboutDailyObjectivesViaBouncyFlowProxy
    {
        get => MinUserLevelToRemindUserAboutDailyObjectivesViaBouncyFlow;
        set => MinUserLevelToRemindUserAboutDailyObjectivesViaBouncyFlow = value;
    }

    [XmlIgnore] public SecureInt? MaxUserLevelToRemindUserAboutDailyObjectivesViaBouncyFlow { get; set; }
    [XmlAttribute("MaxUserLevelToRemindUserAboutDailyObjectivesViaBouncyFlow")]
    public int MaxUserLevelToRemindUserAboutDailyObjectivesViaBouncyFlowProxy
    {
        get => MaxUserLevelToRemindUserAboutDailyObjectivesViaBouncyFlow;
        set => MaxUserLevelToRemindUserAboutDailyObjectivesViaBouncyFlow = value;
    }

    [XmlAttribute] public bool TriggerDailyObjectivesBouncyFlowIfAnyReadyToCollect { get; set; }
    [XmlAttribute] public bool TriggerDailyObjectivesBouncyFlowIfAnyIncomplete { get; set; }
}
