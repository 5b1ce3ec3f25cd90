namespace Korvanta.Economy.Rewards;

// Doors to what is still being built. A class goes when the real one is there.

public sealed class DialogGlobalGifting : NotAnnouncedYet
{
    public void Setup(List<GameServer.Gift> GiftList, Action? getGift) => Answer = getGift;
}

public sealed class DialogRewardPreview : NotOpenYet
{
    public void Set(RewardBox box) { }
}
