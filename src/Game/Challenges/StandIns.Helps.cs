namespace Korvanta.Challenges;

// What the helps ask of achievements and objectives. A member goes when the real one is there.

public static partial class Achievements
{
    public static int HowManyDoesUserHaveUncollected() => 0;

    /// <summary>Tells whether the player has reached anything new.</summary>
    public static bool UpdateUserAchievementLevels() => false;
}

public partial class DailyObjectiveUserData
{
    public bool DoesUserHaveAnyUncollectedRewards() => false;
    public bool DoesUserHaveUncompletedObjectives(bool bConsiderNonRequiredObjectives) => false;
}

public partial class DailyObjectiveListItem : Component
{
    public static Action<DailyObjectiveListItem, bool>? OnCollectCompleteEvent { get; set; }
}
