namespace Korvanta.Modes.Story;

public static partial class StorylineManager
{
    /// <summary>A new day: all stories may be won again.</summary>
    public static void ResetStorylineDailyLimits()
    {
        AppManager.Instance.UserData.MiscUserData.MostRecentStoryResetTime = TimeManager.Now();
        GameActions.StoreActions.SaveAttributes(["MiscUserData"], null);
    }
}
