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

    public partial class PvPBattleData
    {
        public int GetBattleScoreForUserByID(string? strID) => 0;
        public int GetOverallRatingForTeam(PvPTeamData? teamData) => teamData?.TotalTeamRating() ?? 0;
    }

    public partial class UserTowerBattleData
    {
        public int GetTowerBattleMatchesScore(bool bUser) => 0;
    }

    public partial class PvPBattleMatchingLevels
    {
        public long GetMatchmakingLevelScoreFromUserXP() => 0;
        public long GetMatchmakingLevelScoreFromUserXPOffsetByBuckets(int iBucketOffset) => 0;
    }

    public partial class PvPTeamData
    {
        public int TotalTeamRating() => 0;
    }

    public partial class GameMetaData
    {
        public bool YourTurnGame() => !Complete && UserNextTurnID == AppManager.Instance.UserData.ID;
        public bool TheirTurnGame() => !Complete && UserNextTurnID != AppManager.Instance.UserData.ID;
    }

    public partial class BrandBattleBoost
    {
        public float GetPctMultiplier() => 1 + PctImprovementProxy / 100f;
    }
}

namespace Korvanta.Challenges
{
    public partial class TieredSpenderEvent
    {
        public PlayerData? GetPlayerOfHighestTier(bool useBonusTiers) => null;
        public TieredSpenderTier? GetTierByIndex(int i) => Tiers.ElementAtOrDefault(i);
    }

    public partial class TieredSpenderTier
    {
        public int GetGoldNeededForReward() => BaseGoldNeededForReward;
    }
}

namespace Korvanta.Economy.Store
{
    public sealed partial class IAPManager
    {
        public static object? GetProduct(string? AppleIAPProductID) => null;

        /// <summary>Asks the store to sell this; the store asks the player.</summary>
        public static void StartTransaction(string productId) { }
    }
}

namespace Korvanta.GameActions
{
    public static partial class UserActions
    {
        /// <summary>Tells the server which news this player gets.</summary>
        public static void SetTopics() { }
    }
}
