using Korvanta.GameServer;
using static Korvanta.Tevlin.Localization;

namespace Korvanta.GameActions;

public static partial class AppActions
{
    public static void DeleteGame(string gameId, Action<ResponseStatus, string>? callback)
    {
        App.UserData.GameList?.Delete(gameId);
        Persistence.Game.DeleteGame(gameId, callback);
    }
}
