using Korvanta.GameServer;
using static Korvanta.Persistence.ServerCall;

namespace Korvanta.Persistence;

public static partial class Game
{
    public static void DeleteGame(string gameId, Action<ResponseStatus, string>? callback) =>
        Send<DeleteGameResponse>(() => new DeleteGameRequest { GameId = gameId }, callback == null ? null : reply => callback(reply.ResponseStatus, gameId));
}
