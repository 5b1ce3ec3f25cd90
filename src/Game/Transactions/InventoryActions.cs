using Korvanta.GameServer;

namespace Korvanta.GameActions;

public static class InventoryActions
{
    public const int RETRY_COUNT = StoreActions.RETRY_COUNT;

    /// <summary>Uses up something that the player's club owns.</summary>
    public static void ConsumeClubItem(UserData user, string item, long quantity, Action<bool, ResponseStatus>? callback)
    {
        var attempt = 0;
        networkRequest();

        void networkRequest() => Persistence.Club.ConsumeInventoryItem(user.userClubData.club, item, quantity, reply =>
        {
            if (reply.ResponseStatus is ResponseStatus.NO_ERROR or ResponseStatus.INSUFFICIENT_FUNDS)
                callback?.Invoke(reply.ResponseStatus == ResponseStatus.NO_ERROR, reply.ResponseStatus);
            else StoreActions.OfferRetry(ref attempt, networkRequest);
        });
    }
}
