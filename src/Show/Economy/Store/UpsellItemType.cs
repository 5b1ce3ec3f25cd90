namespace Korvanta.Economy.Store;

public enum UpsellItemType
{
    LimitedSpecialtyPack,
    RewardBox,
    LimitedStoryNewOrAlmostDone,
    LimitedStoryOther,
    DoubleOffer,
    BattleEvent,
    DailyObjective,
    DailyCyclicalStory,
    DailyFreeRewardReady,
    BuyDraftPick,
    CollectAchievements,
    NameMyBrand,
    BackupPlayNow,
}
