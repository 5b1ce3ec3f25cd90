namespace Korvanta.Economy.Rewards;

// Doors to what is still being built. A class goes when the real one is there.

public sealed class DialogRewardsEarned : NotOpenYet
{
    public void OKAction() => OnClickOk();

    public void Set(List<RewardData> rewardData, string description, Action? OnClosed, RewardBox? rewardBox, Action<bool>? buyAgainCallback) => Answer = OnClosed;

    public void SetWithClubPoints(int basePoints, int bonusPoints, int totalPoints, List<RewardData> rewardData, string description, Action? OnClosed,
        RewardBox? rewardBox, Action<bool>? buyAgainCallback, bool towerBattle, int perfectBonus) => Answer = OnClosed;
}

public sealed class DialogRewardAnimateScreen : NotOpenYet
{
    public void Set(List<RewardData> rewardData, Action? callback) => Answer = callback;
}

public sealed class DialogGlobalGifting : NotAnnouncedYet
{
    public void Setup(List<GameServer.Gift> GiftList, Action? getGift) => Answer = getGift;
}

public sealed class DialogPercentageDetails : NotOpenYet
{
    public void Set(RewardBox box) { }
}
