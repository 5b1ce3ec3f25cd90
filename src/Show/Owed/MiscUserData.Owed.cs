namespace Korvanta.Data;

public sealed partial class MiscUserData
{
    public bool HasRatedAppEver => !string.IsNullOrEmpty(FirstRatedAppVersion);
    public int GetCVAsWatchedToday(VideoRewardType rewardType) => Claims(rewardType)?.CVAsWatchedToday ?? 0;
}
