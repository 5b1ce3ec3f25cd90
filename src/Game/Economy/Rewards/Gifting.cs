namespace Korvanta.Economy.Rewards;

/// <summary>Gifts that wait for the player: those of the server and the one for coming back. Both are kept until he opens them,
/// so each start begins this list anew.</summary>
public static class Gifting
{
    public static List<GameServer.Gift>? GiftsAll { get; private set; }

    public static void CheckForGifts()
    {
        var player = User;
        ClearGiftList();
        foreach (var box in player.MiscUserData.WaitingGift?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? []) AddLocalGift(box);
        Persistence.CollectibleItems.GetGifts(gifts =>
        {
            if (player == User) HandleGifts(gifts); // or they are somebody else's
        });
    }

    public static void HandleGifts(List<GameServer.Gift>? gifts)
    {
        if (gifts is { Count: > 0 }) (GiftsAll ??= []).AddRange(gifts);
    }

    public static List<GameServer.Gift> GetGiftList() => GiftsAll ?? [];
    public static void ClearGiftList() => GiftsAll?.Clear();

    public static void AddLocalGift(string RewardBoxID) =>
        (GiftsAll ??= []).Add(new() { Description = Tevlin.Localization.GetString("Welcome Back Gift"), RewardBoxId = RewardBoxID });
}
