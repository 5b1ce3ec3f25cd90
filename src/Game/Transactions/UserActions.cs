using Korvanta.GameServer;

namespace Korvanta.GameActions;

public static partial class UserActions
{
    public const int RETRY_COUNT = 3;

    /// <summary>Marks who has paid enough for it.</summary>
    public static void MarkAsVIP()
    {
        var user = AppManager.Instance.UserData;
        if (user.ShouldBeVIP()) Persistence.User.MarkAsVIP(user, user.IAPAmountSpentInCents, null);
    }

    /// <summary>Reads all balances anew. Tries again by itself before it offers a restart.</summary>
    public static void RefreshCurrencies(Action? callback)
    {
        var attempt = 0;
        doRefresh();

        void doRefresh()
        {
            NetworkPopupsManager.ShowNetworkProgress();
            GameServerManager.Instance.Send<GetUserCurrenciesResponse>(() => new GetUserCurrenciesRequest(), reply =>
            {
                NetworkPopupsManager.HideNetworkProgress();
                if (reply.ResponseStatus == ResponseStatus.NO_ERROR)
                {
                    AppManager.Instance.UserData.FromCurrencies(reply.UserCurrencies);
                    callback?.Invoke();
                }
                else if (++attempt > RETRY_COUNT) NetworkPopupsManager.ShowNetworkRestart("");
                else doRefresh();
            });
        }
    }
}
