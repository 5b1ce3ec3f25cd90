namespace Korvanta.Economy.Rewards;

/// <summary>Gifts that wait for the player.</summary>
public static partial class Gifting
{
    static readonly List<string> gifts = [];

    public static void CheckForGifts() { }
    public static void AddLocalGift(string rewardBoxID) => gifts.Add(rewardBoxID);
    public static IReadOnlyList<string> GetGiftList() => gifts;
}
