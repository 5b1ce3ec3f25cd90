namespace Korvanta.Challenges;

public partial class AchievementItem
{
    internal string? BoxOf(EUserAchievementLevel level) => level switch
    {
        EUserAchievementLevel.Bronze => BronzeRewardBoxIDProxy,
        EUserAchievementLevel.Silver => SilverRewardBoxIDProxy,
        _ => GoldRewardBoxIDProxy,
    };

    internal int TargetOf(EUserAchievementLevel level) => level switch
    {
        EUserAchievementLevel.Bronze => Bronze,
        EUserAchievementLevel.Silver => Silver,
        _ => Gold,
    };
}
