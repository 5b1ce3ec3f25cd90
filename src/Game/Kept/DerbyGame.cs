using Korvanta.GameServer;
using static Korvanta.Persistence.Exchange;

namespace Korvanta.Persistence;

public static partial class DerbyGame
{
    public static void Finalize(IUserData userData, string currencyType, long currencyAmount, Action<ResponseStatus>? callback) =>
        Send<FinalizeDerbyGameResponse>(() => new FinalizeDerbyGameRequest
        {
            Reward = new() { CurrencyType = currencyType, Amount = checked((int)currencyAmount) },
        }, Status(callback), reply => userData.FromCurrencies(reply.UserCurrencies));
}
