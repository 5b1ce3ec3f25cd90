namespace Korvanta.Ui.Tutorial;

/// <summary>One step of the player's first steps.</summary>
public sealed partial class UserHelpStep : Serializable<UserHelpStep>
{
    public string? StepName;

    /// <summary>Shown first, completed later by the screen where the player does it.</summary>
    public bool MultiStep;

    public bool Completed;
    public int StepIndex;
    public int StepIndexABTestForTestGroup;

    public UserHelpStep() { }

    /// <summary>The place of the step in the reports. Who skips the first lesson goes through them in another order.</summary>
    public int GetStepIndexForUser() =>
        AppManager.Instance?.UserData?.ShouldSkipLearnToPlayFromABTest() == true ? StepIndexABTestForTestGroup : StepIndex;

    internal UserHelpStep(string? name, int index, int testIndex, bool multiStep = false)
    {
        StepName = name;
        MultiStep = multiStep;
        StepIndex = index;
        StepIndexABTestForTestGroup = testIndex;
    }
}

/// <summary>Which of the first steps the player has been shown.</summary>
public sealed partial class UserHelpData : Serializable<UserHelpData>
{
    public UserHelpStep SelectScreenExplained = new(nameof(SelectScreenExplained), 110, 511);
    public UserHelpStep OpenFirstDraftPick = new(nameof(OpenFirstDraftPick), 121, 521, multiStep: true);
    public UserHelpStep RewardsEarnedExplained = new(nameof(RewardsEarnedExplained), 104, 506);
    public UserHelpStep FirstTimeImprove = new(nameof(FirstTimeImprove), 357, 857, multiStep: true);
    public UserHelpStep ChangeName = new(nameof(ChangeName), 303, 803, multiStep: true);
    public UserHelpStep ChoosePVPRoster = new(nameof(ChoosePVPRoster), 351, 851);
    public UserHelpStep ExplainPVPMatch = new(nameof(ExplainPVPMatch), 352, 852);
    public UserHelpStep FinishedFirstPVPMatchWin = new(nameof(FinishedFirstPVPMatchWin), 353, 853);
    public UserHelpStep ExplainTowerEvent = new(nameof(ExplainTowerEvent), 102, 504);
    public UserHelpStep ExplainTowerSelectSuperstars = new(nameof(ExplainTowerSelectSuperstars), 101, 503);
    public UserHelpStep TowerEventFirstScreen = new(nameof(TowerEventFirstScreen), 123, 502);
    public UserHelpStep TowerEventBeforeFinalMatch = new(nameof(TowerEventBeforeFinalMatch), 103, 505);
    public UserHelpStep TowerEventCompleteFirstLevel = new(nameof(TowerEventCompleteFirstLevel), 105, 507);
    public UserHelpStep TowerEventNotEnoughSuperstars = new(nameof(TowerEventNotEnoughSuperstars), 106, 508);
    public UserHelpStep TowerEventSecondRosterSelection = new(nameof(TowerEventSecondRosterSelection), 107, 509);
    public UserHelpStep TowerEventUnlockSuperstars = new(nameof(TowerEventUnlockSuperstars), 109, 0);
    public UserHelpStep TowerEventSecondRosterAutofill = new(nameof(TowerEventSecondRosterAutofill), 108, 510);
    public UserHelpStep FinishedFirstPVPMatchLose = new(nameof(FinishedFirstPVPMatchLose), 354, 854);
    public UserHelpStep DailyObjectives = new(nameof(DailyObjectives), 112, 513);
    public UserHelpStep DailyObjectivesCollected = new(null, 0, 0);
    public UserHelpStep FirstOutmatched = new(nameof(FirstOutmatched), 358, 858);
    public UserHelpStep PlayRosterBattle = new(nameof(PlayRosterBattle), 309, 809, multiStep: true);
    public UserHelpStep ChooseStorylineRoster = new(nameof(ChooseStorylineRoster), 308, 808);
    public UserHelpStep HealthFlow = new(nameof(HealthFlow), 301, 801);
    public UserHelpStep LimitedTimeStoryline = new(nameof(LimitedTimeStoryline), 305, 805);
    public UserHelpStep ThirdTitleMatchOutmatched = new(nameof(ThirdTitleMatchOutmatched), 356, 856);
    public UserHelpStep LevelTo2Stars = new(nameof(LevelTo2Stars), 359, 859, multiStep: true);
    public UserHelpStep EquipGear = new(nameof(EquipGear), 360, 860);
    public UserHelpStep DailyStorylines = new(nameof(DailyStorylines), 307, 807);
    public UserHelpStep PlayThroughDailyObjective = new(nameof(PlayThroughDailyObjective), 114, 515);
    public UserHelpStep DailyObjectiveCollect = new(nameof(DailyObjectiveCollect), 113, 514);
    public UserHelpStep StyleBonus = new(nameof(StyleBonus), 306, 806);
    public UserHelpStep SpecialBrandBattleHelp = new(nameof(SpecialBrandBattleHelp), 310, 810);
    public UserHelpStep RarityReward = new(nameof(RarityReward), 111, 512);
    public UserHelpStep CollectAchievements = new(nameof(CollectAchievements), 304, 804, multiStep: true);
    public UserHelpStep ClubsUnlocked = new(nameof(ClubsUnlocked), 311, 811);
    public UserHelpStep ClubBattles = new(nameof(ClubBattles), 312, 812);
    public UserHelpStep TitleMatchTwo = new(nameof(TitleMatchTwo), 302, 802);
    public UserHelpStep PlayFirstChampionship = new(nameof(PlayFirstChampionship), 125, 525);
    public UserHelpStep RosterIntroduction = new(nameof(RosterIntroduction), 115, 516);
    public UserHelpStep RosterTrainingIntroduction = new(nameof(RosterTrainingIntroduction), 116, 517);
    public UserHelpStep RosterTrainingStep3 = new(nameof(RosterTrainingStep3), 117, 0);
    public UserHelpStep EquipGearDirect = new(nameof(EquipGearDirect), 361, 861, multiStep: true);
    public UserHelpStep EquipGearFinished = new(nameof(EquipGearFinished), 362, 862);
    public UserHelpStep DuplicateSuperstarShards = new(nameof(DuplicateSuperstarShards), 363, 863);
    public UserHelpStep NotEnoughTrainersHelp = new(nameof(NotEnoughTrainersHelp), 299, 799);
    public UserHelpStep PreFactionWelcome1ForABTest = new(nameof(PreFactionWelcome1ForABTest), 122, 501);
    public UserHelpStep WelcomeToYourFirstMatch1 = new(nameof(WelcomeToYourFirstMatch1), 2, 602);
    public UserHelpStep WelcomeToYourFirstMatch2 = new(nameof(WelcomeToYourFirstMatch2), 3, 603);
    public UserHelpStep ChooseFirstBasicLightAttack = new(nameof(ChooseFirstBasicLightAttack), 4, 604);
    public UserHelpStep FirstBasicLightAttackSucceeded = new(nameof(FirstBasicLightAttackSucceeded), 5, 605);
    public UserHelpStep ChooseFirstMediumAttack = new(nameof(ChooseFirstMediumAttack), 6, 606);
    public UserHelpStep FirstBasicMediumAttackSucceeded = new(nameof(FirstBasicMediumAttackSucceeded), 7, 607);
    public UserHelpStep ChooseFirstSignature = new(nameof(ChooseFirstSignature), 8, 608);
    public UserHelpStep ChooseFirstHeavyAttack = new(nameof(ChooseFirstHeavyAttack), 12, 612);
    public UserHelpStep FirstBasicHeavyAttackFailed = new(nameof(FirstBasicHeavyAttackFailed), 13, 613);
    public UserHelpStep ChooseHeavyAttackAgain = new(nameof(ChooseHeavyAttackAgain), 14, 614);
    public UserHelpStep SecondBasicHeavyAttackSucceeded = new(nameof(SecondBasicHeavyAttackSucceeded), 15, 615);
    public UserHelpStep BetterHeavyAttack = new(nameof(BetterHeavyAttack), 16, 616);
    public UserHelpStep TryFirstCounter = new(nameof(TryFirstCounter), 17, 617);
    public UserHelpStep FirstCounterSucceeded = new(nameof(FirstCounterSucceeded), 0, 0);
    public UserHelpStep ChooseFirstFinisher = new(nameof(ChooseFirstFinisher), 21, 621);
    public UserHelpStep PoorExecutionOnAttack = new(nameof(PoorExecutionOnAttack), 50, 650);
    public UserHelpStep PoorExecutionOnCounter = new(nameof(PoorExecutionOnCounter), 51, 651);
    public UserHelpStep FirstEverMatchCompleted = new(nameof(FirstEverMatchCompleted), 24, 624);
    public UserHelpStep GreatFirstWin = new(nameof(GreatFirstWin), 25, 625);
    public UserHelpStep SignatureMoveAttempted = new(nameof(SignatureMoveAttempted), 10, 610);
    public UserHelpStep TapMeterExplained = new(nameof(TapMeterExplained), 9, 609);
    public UserHelpStep FinisherAttempted = new(nameof(FinisherAttempted), 22, 622);
    public UserHelpStep UserCounterAttempted = new(nameof(UserCounterAttempted), 18, 618);
    public UserHelpStep SignatureMoveSucceeded = new(nameof(SignatureMoveSucceeded), 11, 611);
    public UserHelpStep FinisherSucceeded = new(nameof(FinisherSucceeded), 23, 623);
    public UserHelpStep UserCounterSucceeded = new(nameof(UserCounterSucceeded), 19, 619);
    public UserHelpStep ShowHelpAfterUserCounterSucceeded = new(nameof(ShowHelpAfterUserCounterSucceeded), 20, 620);
    public UserHelpStep PlayedTagTeamMatch = new(nameof(PlayedTagTeamMatch), 355, 855);
    public UserHelpStep SeenGoodTimeToTag = new(nameof(SeenGoodTimeToTag), 200, 700);
    public UserHelpStep HelpArrowForTag = new(nameof(HelpArrowForTag), 201, 701);
    public UserHelpStep SeenMediumBasicCountered = new(nameof(SeenMediumBasicCountered), 202, 702);
    public UserHelpStep SeenHeavyBasicCountered = new(nameof(SeenHeavyBasicCountered), 203, 703);
    public UserHelpStep SeenBigMoveFail = new(nameof(SeenBigMoveFail), 204, 704);
    public UserHelpStep SeenCounterTapFail = new(nameof(SeenCounterTapFail), 205, 705);
    public UserHelpStep SeenKickoutMeter = new(nameof(SeenKickoutMeter), 206, 706);
    public UserHelpStep SeenTagPartnerRunIn = new(nameof(SeenTagPartnerRunIn), 207, 707);
}
