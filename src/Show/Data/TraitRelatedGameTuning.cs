using System.Xml.Serialization;

namespace Korvanta.Data;

/// <summary>The tuning of a match: chances, energy, tap meters, damage and kick-outs. The names are those of the file, odd spellings included.
/// Five values behind an "OffsetFrom0" are a curve: its heights at 0, the offset, one half, one less the offset, and 1.</summary>
public sealed class TraitRelatedGameTuning : Serializable<TraitRelatedGameTuning>
{
    // How often a basic attack lands
    public SecureFloat? Stage0MoveSuccessBaseChanceMax { get; set; }
    public SecureFloat? Stage0MoveSuccessBaseChanceMin { get; set; }
    public SecureFloat? PreviousAttemptsWhenBaseChance { get; set; }

    public SecureFloat? Stage0MissLevelModifierDelta1Pct { get; set; }
    public SecureFloat? Stage0MissLevelModifierDelta2Pct { get; set; }
    public SecureFloat? Stage0MissLevelModifierDelta3Pct { get; set; }
    public SecureFloat? Stage0MissLevelModifierDelta4Pct { get; set; }
    public SecureFloat? Stage0MissLevelModifierDelta5OrMorePct { get; set; }

    // When health counts as low, and when the computer always goes for the win
    public SecureInt? SomewhatLowGameHealthForSimRelatedStuff { get; set; }
    public SecureInt? VeryLowGameHealthForSimRelatedStuff { get; set; }
    public SecureFloat? PctChancePinfallOrSubmissionSuccessWhereCPUWillAlwaysGoForIt { get; set; }
    public SecureInt? RandMaxToUseAgainstFiveTraitsBeingThrown { get; set; }
    public SecureInt? MaxModifiersLiveForOneSuperstarAtATime { get; set; }

    // How far the two ratings may bend damage
    public SecureFloat? MinDamageMultiplierForOverallRulesAll { get; set; }
    public SecureFloat? MaxDamageMultiplierForOverallRulesAll { get; set; }

    // What big moves cost, and what a block brings
    public SecureFloat? EnergyNeededToUseStage3 { get; set; }
    public SecureFloat? EnergyNeededToUseStage4 { get; set; }
    public SecureFloat? EnergyNeededToUseAutoCounter { get; set; }
    public SecureFloat? StandardDefenderEnergyUnitsGainedPerBlockedMove { get; set; }

    // How often the referee sees the computer's foul
    public SecureFloat? CPUChanceDQOnLowBlowWhenBetterThanHuman { get; set; }
    public SecureFloat? CPUChanceDQOnLowBlowWhenWorseThanHuman { get; set; }

    // Energy for hits and counters
    public SecureFloat? UserLightBasicAttackSuccessEnergyUnitsGained { get; set; }
    public SecureFloat? UserMediumBasicAttackSuccessEnergyUnitsGained { get; set; }
    public SecureFloat? UserHeavyBasicAttackSuccessEnergyUnitsGained { get; set; }
    public SecureFloat? UserSignatureSuccessEnergyUnitsGained { get; set; }
    public SecureFloat? UserFinisherSuccessEnergyUnitsGained { get; set; }
    public SecureFloat? UserCounteredCPULightBasicAttackEnergyUnitsGained { get; set; }
    public SecureFloat? UserCounteredCPUMediumBasicAttackEnergyUnitsGained { get; set; }
    public SecureFloat? UserCounteredCPUHeavyBasicAttackEnergyUnitsGained { get; set; }
    public SecureFloat? UserCounteredCPUSignatureEnergyUnitsGained { get; set; }
    public SecureFloat? UserCounteredCPUFinisherOrSubmissionEnergyUnitsGained { get; set; }
    public SecureFloat? CPULightBasicAttackSuccessEnergyUnitsGained { get; set; }
    public SecureFloat? CPUMediumBasicAttackSuccessEnergyUnitsGained { get; set; }
    public SecureFloat? CPUHeavyBasicAttackSuccessEnergyUnitsGained { get; set; }
    public SecureFloat? CPUSignatureSuccessEnergyUnitsGained { get; set; }
    public SecureFloat? CPUFinisherSuccessEnergyUnitsGained { get; set; }
    public SecureFloat? CPUCounteredUserLightBasicAttackEnergyUnitsGained { get; set; }
    public SecureFloat? CPUCounteredUserMediumBasicAttackEnergyUnitsGained { get; set; }
    public SecureFloat? CPUCounteredUserHeavyBasicAttackEnergyUnitsGained { get; set; }
    public SecureFloat? CPUCounteredUserSignatureEnergyUnitsGained { get; set; }
    public SecureFloat? CPUCounteredUserFinisherOrSubmissionEnergyUnitsGained { get; set; }
    public SecureFloat? UserPerfectTapSignatureSuccessOverrideEnergyUnits { get; set; }
    public SecureFloat? UserPerfectTapFinisherSuccessOverrideEnergyUnits { get; set; }
    public SecureFloat? UserPerfectTapCounterSignatureOverrideEnergyUnits { get; set; }
    public SecureFloat? UserPerfectTapCounterFinisherOrSubmissionOverrideEnergyUnits { get; set; }

    // The computer's big move against the player's tap
    public SecureFloat? CPUBigMoveGreatTapSuccessChanceMin { get; set; }
    public SecureFloat? CPUBigMoveGreatTapSuccessChanceMax { get; set; }
    public SecureFloat? UserWorstHumanRatingWinChanceThatMightCounterCPUOnBigMoveGoodTap { get; set; }
    public SecureFloat? CPUBigMoveGoodTapSuccessChanceMin { get; set; }
    public SecureFloat? CPUBigMoveGoodTapSuccessChanceMax { get; set; }
    public SecureFloat? UserPctHealthForNormalMeterSpeedOnCounterBigMove { get; set; }

    // Time around a tap
    public SecureFloat? TimeScaleMaxWhereTapMeterShouldAppear { get; set; }
    public SecureFloat? PostTapLengthInSeconds { get; set; }
    public SecureFloat? PreTapWindowBufferForFastFastward { get; set; }
    public SecureFloat? TimeScaleForPreTapWindowFastForwardSpeedUp { get; set; }
    public SecureFloat? OpenTapWindowBufferForQuickTap { get; set; }
    public SecureFloat? DamageMultiplierBasicAttackMedium { get; set; }
    public SecureFloat? DamageMultiplierBasicAttackHeavy { get; set; }
    public SecureFloat? LearnToPlayHumanMinPctTotalHealthAllowed { get; set; }

    // One swing of the meter
    public SecureFloat? TapMeterNormalCycle { get; set; }
    public SecureFloat? TapMeterSlowestCycle { get; set; }
    public SecureFloat? TapMeterFastestCycle { get; set; }

    // The meter's zones, by how well the player taps
    public SecureFloat? PerfectPctRangeStandardTapSkill { get; set; }
    public SecureFloat? GreatPctRangeStandardTapSkill { get; set; }
    public SecureFloat? GoodPctRangeStandardTapSkill { get; set; }
    public SecureFloat? OKPctRangeStandardTapSkill { get; set; }
    public SecureFloat? PerfectPctRangeMinTapSkill { get; set; }
    public SecureFloat? GreatPctRangeMinTapSkill { get; set; }
    public SecureFloat? GoodPctRangeMinTapSkill { get; set; }
    public SecureFloat? OKPctRangeMinTapSkill { get; set; }
    public SecureFloat? PerfectPctRangeLowThresholdTapSkill { get; set; }
    public SecureFloat? GreatPctRangeLowThresholdTapSkill { get; set; }
    public SecureFloat? GoodPctRangeLowThresholdTapSkill { get; set; }
    public SecureFloat? OKPctRangeLowThresholdTapSkill { get; set; }
    public SecureFloat? PerfectPctRangeHighThresholdTapSkill { get; set; }
    public SecureFloat? GreatPctRangeHighThresholdTapSkill { get; set; }
    public SecureFloat? GoodPctRangeHighThresholdTapSkill { get; set; }
    public SecureFloat? OKPctRangeHighThresholdTapSkill { get; set; }
    public SecureFloat? PerfectPctRangeMaxTapSkill { get; set; }
    public SecureFloat? GreatPctRangeMaxTapSkill { get; set; }
    public SecureFloat? GoodPctRangeMaxTapSkill { get; set; }
    public SecureFloat? OKPctRangeMaxTapSkill { get; set; }

    // The meter's zones, by the two ratings
    public SecureInt? WinsBeforeOverallRulesAllRangeModification { get; set; }
    public SecureFloat? OverallRulesAllRangeModificationOffsetPctFromAvgToMinOrMax { get; set; }
    public SecureFloat? WeightOverallRulesAllForRangeAgainstTapSkill { get; set; }
    public SecureFloat? PerfectPctRangeStandardOverallRulesAll { get; set; }
    public SecureFloat? GreatPctRangeStandardOverallRulesAll { get; set; }
    public SecureFloat? GoodPctRangeStandardOverallRulesAll { get; set; }
    public SecureFloat? OKPctRangeStandardOverallRulesAll { get; set; }
    public SecureFloat? PerfectPctRangeMinOverallRulesAll { get; set; }
    public SecureFloat? GreatPctRangeMinOverallRulesAll { get; set; }
    public SecureFloat? GoodPctRangeMinOverallRulesAll { get; set; }
    public SecureFloat? OKPctRangeMinOverallRulesAll { get; set; }
    public SecureFloat? PerfectPctRangeLowThresholdOverallRulesAll { get; set; }
    public SecureFloat? GreatPctRangeLowThresholdOverallRulesAll { get; set; }
    public SecureFloat? GoodPctRangeLowThresholdOverallRulesAll { get; set; }
    public SecureFloat? OKPctRangeLowThresholdOverallRulesAll { get; set; }
    public SecureFloat? PerfectPctRangeHighThresholdOverallRulesAll { get; set; }
    public SecureFloat? GreatPctRangeHighThresholdOverallRulesAll { get; set; }
    public SecureFloat? GoodPctRangeHighThresholdOverallRulesAll { get; set; }
    public SecureFloat? OKPctRangeHighThresholdOverallRulesAll { get; set; }
    public SecureFloat? PerfectPctRangeMaxOverallRulesAll { get; set; }
    public SecureFloat? GreatPctRangeMaxOverallRulesAll { get; set; }
    public SecureFloat? GoodPctRangeMaxOverallRulesAll { get; set; }
    public SecureFloat? OKPctRangeMaxOverallRulesAll { get; set; }

    // What a tap is worth in the player's average
    public SecureInt? MaxTapsToTrack { get; set; }
    public SecureFloat? ValueForPerfectTap { get; set; }
    public SecureFloat? ValueForGreatTap { get; set; }
    public SecureFloat? ValueForGoodTap { get; set; }
    public SecureFloat? ValueForOKTap { get; set; }
    public SecureFloat? ValueForPoorTap { get; set; }
    public SecureFloat? ExpectedValueAvgDecentTap { get; set; }
    public SecureInt? WinsBeforeUsingAdvancedUserTapValues { get; set; }
    public SecureFloat? ExtraValueForPerfectTapAdvancedUser { get; set; }
    public SecureFloat? ExtraValueForGreatTapAdvancedUser { get; set; }
    public SecureFloat? ExtraValueForGoodTapAdvancedUser { get; set; }
    public SecureFloat? ExtraValueForOKTapAdvancedUser { get; set; }
    public SecureFloat? ExtraValueForPoorTapAdvancedUser { get; set; }
    public SecureInt? WinsBeforeUsingStandardUserTapValues { get; set; }
    public SecureFloat? ExtraValueForPerfectTapBeginningUser { get; set; }
    public SecureFloat? ExtraValueForGreatTapBeginningUser { get; set; }
    public SecureFloat? ExtraValueForGoodTapBeginningUser { get; set; }
    public SecureFloat? ExtraValueForOKTapBeginningUser { get; set; }
    public SecureFloat? ExtraValueForPoorTapBeginningUser { get; set; }
    public SecureFloat? TapMeterFastCycleSpeedAfterWhichWeForceAtLeastGoodForTrackingPurposes { get; set; }

    // The meter's speed, by that average
    public SecureFloat? TapQualityComputationTablesOffsetFrom0 { get; set; }
    public SecureFloat? TapSpeedSkillMultiplierBottom { get; set; }
    public SecureFloat? TapSpeedSkillMultiplierFirstOffset { get; set; }
    public SecureFloat? TapSpeedSkillMultiplierAverage { get; set; }
    public SecureFloat? TapSpeedSkillMultiplierOffsetAboveAverage { get; set; }
    public SecureFloat? TapSpeedSkillMultiplierTop { get; set; }
    public SecureInt? WinsBeforeOverallRulesAllTapSpeedModification { get; set; }
    public SecureFloat? OverallRulesAllTapModificationOffsetPctFromAvgToMinOrMax { get; set; }

    // Which of the player's moves end in a pin by themselves
    public SecureInt? WinsBeforeAutopinCanHappenAgainstCPU { get; set; }
    public SecureFloat? HumanHealthPctMaxBeforeAutopin { get; set; }
    public SecureFloat? CPUHealthPctMaxBeforeAutopin { get; set; }
    public bool HumanAutopinOnSuccessfulStage4PerfectTapAttack { get; set; }
    public bool HumanAutopinOnSuccessfulStage4GreatTapAttack { get; set; }
    public bool HumanAutopinOnSuccessfulStage4GoodTapAttack { get; set; }
    public bool HumanAutopinOnSuccessfulStage4OKTapAttack { get; set; }
    public bool HumanAutopinOnSuccessfulStage4PoorTapAttack { get; set; }
    public bool HumanAutopinOnSuccessfulStage3PerfectTapAttack { get; set; }
    public bool HumanAutopinOnSuccessfulStage3GreatTapAttack { get; set; }
    public bool HumanAutopinOnSuccessfulStage3GoodTapAttack { get; set; }
    public bool HumanAutopinOnSuccessfulStage3OKTapAttack { get; set; }
    public bool HumanAutopinOnSuccessfulStage3PoorTapAttack { get; set; }
    public bool HumanAutopinOnSuccessfulStage4PerfectTapCounter { get; set; }
    public bool HumanAutopinOnSuccessfulStage4GreatTapCounter { get; set; }
    public bool HumanAutopinOnSuccessfulStage4GoodTapCounter { get; set; }
    public bool HumanAutopinOnSuccessfulStage4OKTapCounter { get; set; }
    public bool HumanAutopinOnSuccessfulStage4PoorTapCounter { get; set; }
    public bool HumanAutopinOnSuccessfulStage3PerfectTapCounter { get; set; }
    public bool HumanAutopinOnSuccessfulStage3GreatTapCounter { get; set; }
    public bool HumanAutopinOnSuccessfulStage3GoodTapCounter { get; set; }
    public bool HumanAutopinOnSuccessfulStage3OKTapCounter { get; set; }
    public bool HumanAutopinOnSuccessfulStage3PoorTapCounter { get; set; }

    // How fast the move goes on after the tap
    public SecureFloat? PostUserTapAttackSpeedupTimeScaleStandard { get; set; }
    public SecureFloat? PostUserTapAttackSpeedupTimeScalePerfect { get; set; }
    public SecureFloat? PostUserTapAttackSpeedupTimeScaleGreat { get; set; }
    public SecureFloat? PostUserTapAttackSpeedupTimeScaleGood { get; set; }

    // How often the computer counters a basic attack
    public SecureFloat? CounterChanceBasicAttackTuningPctOffsetFrom0 { get; set; }
    public SecureFloat? CounterChanceBasicAttackHeavyTuningMin { get; set; }
    public SecureFloat? CounterChanceBasicAttackHeavyTuningLowOffset { get; set; }
    public SecureFloat? CounterChanceBasicAttackHeavyTuningMid { get; set; }
    public SecureFloat? CounterChanceBasicAttackHeavyTuningHighOffset { get; set; }
    public SecureFloat? CounterChanceBasicAttackHeavyTuningMax { get; set; }
    public SecureFloat? CounterChanceBasicAttackMediumTuningMin { get; set; }
    public SecureFloat? CounterChanceBasicAttackMediumTuningLowOffset { get; set; }
    public SecureFloat? CounterChanceBasicAttackMediumTuningMid { get; set; }
    public SecureFloat? CounterChanceBasicAttackMediumTuningHighOffset { get; set; }
    public SecureFloat? CounterChanceBasicAttackMediumTuningMax { get; set; }
    public SecureFloat? CounterChanceMultiplierToReduceToPreventLongStreakOfCounters { get; set; }

    // When the player is warned
    public SecureFloat? MatchupMinBeforeToughMessageAppearsNearTapMeterWhenHumanDefending { get; set; }
    public SecureFloat? MatchupMinBeforeRiskyMessageAppearsOnHeavyButton { get; set; }
    public SecureFloat? MatchupMinBeforeVeryRiskyMessageAppearsOnHeavyButton { get; set; }

    // Which basic attack the computer likes
    public SecureFloat? CPUBasicAttackChoiceOffsetFrom0 { get; set; }
    public SecureFloat? CPUBasicAttackChoiceWeightLightMin { get; set; }
    public SecureFloat? CPUBasicAttackChoiceWeightLightLowOffset { get; set; }
    public SecureFloat? CPUBasicAttackChoiceWeightLightMid { get; set; }
    public SecureFloat? CPUBasicAttackChoiceWeightLightHighOffset { get; set; }
    public SecureFloat? CPUBasicAttackChoiceWeightLightMax { get; set; }
    public SecureFloat? CPUBasicAttackChoiceWeightMediumMin { get; set; }
    public SecureFloat? CPUBasicAttackChoiceWeightMediumLowOffset { get; set; }
    public SecureFloat? CPUBasicAttackChoiceWeightMediumMid { get; set; }
    public SecureFloat? CPUBasicAttackChoiceWeightMediumHighOffset { get; set; }
    public SecureFloat? CPUBasicAttackChoiceWeightMediumMax { get; set; }
    public SecureFloat? CPUBasicAttackChoiceWeightHeavyMin { get; set; }
    public SecureFloat? CPUBasicAttackChoiceWeightHeavyLowOffset { get; set; }
    public SecureFloat? CPUBasicAttackChoiceWeightHeavyMid { get; set; }
    public SecureFloat? CPUBasicAttackChoiceWeightHeavyHighOffset { get; set; }
    public SecureFloat? CPUBasicAttackChoiceWeightHeavyMax { get; set; }

    // Damage, by matchup and by tap
    public SecureFloat? TunedDamagePctOffsetFrom0 { get; set; }
    public SecureFloat? TunedDamageMin { get; set; }
    public SecureFloat? TunedDamageLowOffset { get; set; }
    public SecureFloat? TunedDamageMid { get; set; }
    public SecureFloat? TunedDamageHighOffset { get; set; }
    public SecureFloat? TunedDamageMax { get; set; }
    public SecureFloat? TunedDamageUserDamageTapMultiplierPerfect { get; set; }
    public SecureFloat? TunedDamageUserDamageTapMultiplierGreat { get; set; }
    public SecureFloat? TunedDamageUserDamageTapMultiplierGood { get; set; }
    public SecureFloat? TunedDamageUserDamageTapMultiplierOK { get; set; }
    public SecureFloat? TunedDamageUserDamageTapMultiplierPoor { get; set; }
    public SecureFloat? TunedDamageUserCounteredDamageTapMultiplierPerfect { get; set; }
    public SecureFloat? TunedDamageUserCounteredDamageTapMultiplierGreat { get; set; }
    public SecureFloat? TunedDamageUserCounteredDamageTapMultiplierGood { get; set; }
    public SecureFloat? TunedDamageUserCounteredDamageTapMultiplierOK { get; set; }
    public SecureFloat? TunedDamageUserCounteredDamageTapMultiplierPoor { get; set; }
    public SecureFloat? TunedDamageCPUBigMoveDamageTapMultiplierPerfect { get; set; }
    public SecureFloat? TunedDamageCPUBigMoveDamageTapMultiplierGreat { get; set; }
    public SecureFloat? TunedDamageCPUBigMoveDamageTapMultiplierGood { get; set; }
    public SecureFloat? TunedDamageCPUBigMoveDamageTapMultiplierOK { get; set; }
    public SecureFloat? TunedDamageCPUBigMoveDamageTapMultiplierPoor { get; set; }
    public SecureFloat? TunedDamageCPUBigMoveCounteredDamageTapMultiplierPerfect { get; set; }
    public SecureFloat? TunedDamageCPUBigMoveCounteredDamageTapMultiplierGreat { get; set; }
    public SecureFloat? TunedDamageCPUBigMoveCounteredDamageTapMultiplierGood { get; set; }
    public SecureFloat? TunedDamageCPUBigMoveCounteredDamageTapMultiplierOK { get; set; }
    public SecureFloat? TunedDamageCPUBigMoveCounteredDamageTapMultiplierPoor { get; set; }

    // What a kick-out takes
    public SecureInt? KickouotMeterRampUpMinPossiblePointsNeeded { get; set; }
    public SecureInt? KickouotMeterMinPossiblePointsNeeded { get; set; }
    public SecureInt? KickouotMeterMaxPossiblePointsNeeded { get; set; }
    public SecureFloat? KickoutMeterPctOfTotalHealthForMinTaps { get; set; }

    // Damage, by kind of match and of move
    public SecureFloat? LengthenTagTeamMatchDamageMultiplier { get; set; }
    public SecureFloat? LengthenTitleMatchDamageMultiplier { get; set; }
    public SecureFloat? LengthenTitleMatchDamageMultiplierWhenTagTeam { get; set; }
    public SecureInt? GeneralDamageSimpleDamageBaseStage0 { get; set; }
    public SecureInt? GeneralDamageSimpleDamageBaseStage3 { get; set; }
    public SecureInt? GeneralDamageSimpleDamageBaseStage4 { get; set; }
    public SecureFloat? GeneralDamageDamageMultiplierBasicAttackMedium { get; set; }
    public SecureFloat? GeneralDamageDamageMultiplierBasicAttackHeavy { get; set; }

    // Close matches for beginners
    public SecureInt? MaxWinsMakeEarlyMatchesClose { get; set; }
    public SecureFloat? MinHumanWinChanceMakeEarlyMatchesClose { get; set; }
    public SecureFloat? MaxHumanWinChanceMakeEarlyMatchesClose { get; set; }
    public SecureInt? MaxDeltaHealthCloseEarly { get; set; }
    public SecureInt? MaxDeltaHealthCloseLate { get; set; }
    public SecureInt? MaxRawHealthToCallItLate { get; set; }
    public SecureFloat? MinReasonableKeepItCloseCPUCounterChance { get; set; }
    public SecureFloat? CloseEarlyMatchesDamageMultiplier { get; set; }
    public SecureInt? MaxWinsOnRampToHelpUserDuringCloseMatches { get; set; }
    public SecureFloat? HelpHumanInCloseMatchesCPUDamageMinMultiplier { get; set; }
    public SecureFloat? HelpHumanInCloseMatchesCPUDamageMaxMultiplier { get; set; }
    public SecureFloat? HelpHumanInCloseMatchesTapMeterPctMaxCloserToMiddle { get; set; }
    public SecureFloat? HelpHumanInCloseMatchesTapMeterPctMinCloserToMiddle { get; set; }
    public SecureInt? MaxPreTapHealthToCallItLate { get; set; }

    // The meter of the attacking player
    public SecureFloat? TapAttackMeterTapMeterNormalCycle { get; set; }
    public SecureInt? TapAttackMeterWinsBeforeOverallRulesAllTapSpeedModification { get; set; }
    public SecureFloat? TapAttackMeterTunedDamagePctOffsetFrom0 { get; set; }
    public SecureFloat? TapAttackMeterTapSpeedOverallRulesAllMultiplierBest { get; set; }
    public SecureFloat? TapAttackMeterTapSpeedOverallRulesAllMultiplierGoodOffset { get; set; }
    public SecureFloat? TapAttackMeterTapSpeedOverallRulesAllMultiplierEqual { get; set; }
    public SecureFloat? TapAttackMeterTapSpeedOverallRulesAllMultiplierBadOffset { get; set; }
    public SecureFloat? TapAttackMeterTapSpeedOverallRulesAllMultiplierWorst { get; set; }
    public SecureFloat? TapAttackMeterUserMinHumanRatingWinChanceThatMightSucceedOnBigMoveGoodTap { get; set; }
    public SecureFloat? TapAttackMeterUserMinHumanRatingWinChanceThatMightSucceedOnBigMoveOKTap { get; set; }
    public SecureFloat? TapAttackMeterUserBigMoveGoodTapSuccessChanceMin { get; set; }
    public SecureFloat? TapAttackMeterUserBigMoveGoodTapSuccessChanceMax { get; set; }
    public SecureFloat? TapAttackMeterUserBigMoveOKTapSuccessChanceMin { get; set; }
    public SecureFloat? TapAttackMeterUserBigMoveOKTapSuccessChanceMax { get; set; }

    // The meter of the defending player
    public SecureFloat? TapDefendMeterTapMeterNormalCycle { get; set; }
    public SecureInt? TapDefendMeterWinsBeforeOverallRulesAllTapSpeedModification { get; set; }
    public SecureFloat? TapDefendMeterTunedDamagePctOffsetFrom0 { get; set; }
    public SecureFloat? TapDefendMeterTapSpeedOverallRulesAllMultiplierBest { get; set; }
    public SecureFloat? TapDefendMeterTapSpeedOverallRulesAllMultiplierGoodOffset { get; set; }
    public SecureFloat? TapDefendMeterTapSpeedOverallRulesAllMultiplierEqual { get; set; }
    public SecureFloat? TapDefendMeterTapSpeedOverallRulesAllMultiplierBadOffset { get; set; }
    public SecureFloat? TapDefendMeterTapSpeedOverallRulesAllMultiplierWorst { get; set; }
    public SecureFloat? TapDefendMeterUserMinHumanRatingWinChanceThatMightCounterCPUOnBigMoveGreatTap { get; set; }
    public SecureFloat? TapDefendMeterUserMinHumanRatingWinChanceThatMightCounterCPUOnBigMoveGoodTap { get; set; }
    public SecureFloat? TapDefendMeterCPUBigMoveGreatTapSuccessChanceMin { get; set; }
    public SecureFloat? TapDefendMeterCPUBigMoveGreatTapSuccessChanceMax { get; set; }
    public SecureFloat? TapDefendMeterCPUBigMoveGoodTapSuccessChanceMin { get; set; }
    public SecureFloat? TapDefendMeterCPUBigMoveGoodTapSuccessChanceMax { get; set; }

    // Which of the computer's moves end in a pin by themselves
    public SecureInt? MoreCPUAutopinsWinsForFullDifficultyKickoutMeter { get; set; }
    public SecureInt? MoreCPUAutopinsWinsBeforeAutopinCanHappenAgainstHuman { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage4PerfectTapAttack { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage4GreatTapAttack { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage4GoodTapAttack { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage4OKTapAttack { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage4PoorTapAttack { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage3PerfectTapAttack { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage3GreatTapAttack { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage3GoodTapAttack { get; set; }
    public SecureFloat? MoreCPUAutopinsCPUAutopinExtraChanceOnSuccessfulStage3GoodTapAttackIsFalse { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage3OKTapAttack { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage3PoorTapAttack { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage4PerfectTapCounter { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage4GreatTapCounter { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage4GoodTapCounter { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage4OKTapCounter { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage4PoorTapCounter { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage3PerfectTapCounter { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage3GreatTapCounter { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage3GoodTapCounter { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage3OKTapCounter { get; set; }
    public bool MoreCPUAutopinsCPUAutopinOnSuccessfulStage3PoorTapCounter { get; set; }
    public bool ForceHumanAutopinWhenCounterDrainsAllCPUHealth { get; set; }
    public bool ForceCPUAutopinWhenCounterDrainsAllHumanHealth { get; set; }

    // On trial: kicking out with a counted number of taps
    public bool DifferentKickoutGameplayExperiment { get; set; }
    public SecureInt? DifferentKickoutGameplayMaxPossibleTaps { get; set; }
    public SecureInt? DifferentKickoutGameplayMinPossibleTaps { get; set; }
    public SecureFloat? DifferentKickoutGameplayTapLockoutTimeInSeconds { get; set; }
    public SecureInt? DifferentKickoutMeterRampUpInitialMaxPossiblePointsNeeded { get; set; }

    // On trial: big moves before they are charged
    public bool AllowBigAttacksEarlyExperiment { get; set; }
    public SecureFloat? AllowBigAttacksEarlyOverrideTapMeterSpeedFarFromReady { get; set; }
    public SecureFloat? AllowBigAttacksEarlyOverrideTapMeterSpeedBelowHalfReady { get; set; }
    public SecureFloat? AllowBigAttacksEarlyOverrideTapMeterSpeedHalfReady { get; set; }
    public SecureFloat? AllowBigAttacksEarlyOverrideTapMeterSpeedAlmostReady { get; set; }

    // On trial: less damage after a tap that was only good
    public bool LimitedDamageOnGoodForUserAttackUsesOverallRulesAllExperiment { get; set; }
    public SecureFloat? LimitedDamageOnGoodForUserAttackPctOffsetFrom0 { get; set; }
    public SecureFloat? LimitedDamageOnGoodForUserAttackBest { get; set; }
    public SecureFloat? LimitedDamageOnGoodForUserAttackGoodOffset { get; set; }
    public SecureFloat? LimitedDamageOnGoodForUserAttackStandard { get; set; }
    public SecureFloat? LimitedDamageOnGoodForUserAttackBadOffset { get; set; }
    public SecureFloat? LimitedDamageOnGoodForUserAttackWorst { get; set; }
    public bool LimitedDamageOnGoodForUserDefenseUsesOverallRulesAllExperiment { get; set; }
    public SecureFloat? LimitedDamageOnGoodForUserDefensePctOffsetFrom0 { get; set; }
    public SecureFloat? LimitedDamageOnGoodForUserDefenseBest { get; set; }
    public SecureFloat? LimitedDamageOnGoodForUserDefenseGoodOffset { get; set; }
    public SecureFloat? LimitedDamageOnGoodForUserDefenseStandard { get; set; }
    public SecureFloat? LimitedDamageOnGoodForUserDefenseBadOffset { get; set; }
    public SecureFloat? LimitedDamageOnGoodForUserDefenseWorst { get; set; }

    // On trial: a good tap that fails is shown as OK
    public bool ForceGoodToOKIfUserBigMoveAttackFailsExperiment { get; set; }
    public bool KeepVisualIndicatorInPlaceInForceGoodToOKExperiment { get; set; }
}
