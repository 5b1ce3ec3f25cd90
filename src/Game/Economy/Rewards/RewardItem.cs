namespace Korvanta.Economy.Rewards;

/// <summary>The tile of one reward. Shows no more than a superstar's face until the real one is there.</summary>
public partial class RewardItem : Component
{
    public Portrait? _Photo;

    public static class eRewardType
    {
        public static readonly SecureString SUPERSTAR = "SUPERSTAR";
    }

    public void Setup(RosterPlayer rosterPlayer, SecureString rewardType, ImageLoaderHelper? ILH, Action<RewardItem>? callback, bool inStorylineFlow, int currentHealth,
        bool showOverallRow, bool bIncludeAllianceSkills, PlayerData? playerDataOpponent1, PlayerData? playerDataOpponent2, bool displayWheelhouseBonus,
        bool displayGearAndLevel, bool isRestricted)
    {
        if (_Photo != null && rosterPlayer.PlayerData() is { } player) (_Photo.Photo, _Photo.Brand) = (player.BasePhotoName ?? "", player.GetPlayerFactionString());
    }
}

public sealed class RewardItemScrollRecycler : ScrollRecycler<RewardItem, RewardBox.RewardWithMinMax>;
