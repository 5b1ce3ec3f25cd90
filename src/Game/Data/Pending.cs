// Members that other records ask for. A line goes when the real member is there.
namespace Korvanta.Modes.Battles
{
    public partial class UserTowerBattleData
    {
        public float GetCurrentTowerBattleBoostMultiplier() => 1;
        public bool LocalUserJustCompletedMatchInProgress(bool bUserWon) => false;
    }

    public partial class PvPBattleData
    {
        public bool LocalUserJustCompletedMatchInProgress(bool bUserWon) => false;
    }

    public partial class BrandBattleBoost
    {
        public float GetPctMultiplier() => 1 + PctImprovementProxy / 100f;
    }
}

namespace Korvanta.Modes.Story
{
    public partial class UserStorylineData
    {
        public bool ShouldCollectReward() => false;
        public void SaveStorylineData(Action? callback) => callback?.Invoke();
        public void SaveStorylineAndMiscUserData(Action? callback) => callback?.Invoke();
    }

    public partial class StorylineReference
    {
        public int GetWheelhousePercentage(RosterPlayer rosterPlayer) => 0;
    }
}

namespace Korvanta.Ui
{
    public sealed partial class UserHelpStep
    {
        public int GetStepIndexForUser() => StepIndex;
    }

    public static partial class HelpManagerLogic
    {
        public static void MarkStepAsComplete(UserHelpStep userHelpStep) => userHelpStep.Completed = true;
    }
}

namespace Korvanta.Superstars
{
    public partial class PlayerDataList
    {
        public System.Collections.Generic.IEnumerator<Wait> DownloadAndCachePlayerBundles()
        {
            yield return Wait.Frame;
            AppManager.Instance.BackgroundDownloadingFinished();
        }
    }
}

namespace Korvanta.Challenges
{
    public partial class TieredSpenderEvent
    {
        public PlayerData? GetPlayerOfHighestTier(bool useBonusTiers) => null;
    }
}
