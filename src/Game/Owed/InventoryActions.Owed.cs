using Korvanta.GameServer;

namespace Korvanta.GameActions;

public static class InventoryActions
{
    public const int RETRY_COUNT = StoreActions.RETRY_COUNT;

    /// <summary>Uses up something that the player's club owns.</summary>
    public static void ConsumeClubItem(UserData user, string item, long quantity, Action<bool, ResponseStatus>? callback) =>
        ClubActions.ConsumeClubItem(user, item, quantity, callback);
}
