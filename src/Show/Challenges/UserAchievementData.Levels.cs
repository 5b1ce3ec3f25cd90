namespace Korvanta.Challenges;

public partial class UserAchievementData
{
    public void SetLevelUnlocked(int achievementsID, EUserAchievementLevel level)
    {
        StatusOf(achievementsID).userAchievementLevelUnlocked = level;
        GameAnalytics.ReportAchievementLevelUnlocked(achievementsID, level.ToString());
    }

    public void SetLevelCollected(int achievementsID, EUserAchievementLevel level) => StatusOf(achievementsID).userAchievementLevelCollected = level;

    UserAchievementStatus StatusOf(int id)
    {
        if (!Items.TryGetValue(id, out var status)) Items[id] = status = new();
        return status;
    }
}
