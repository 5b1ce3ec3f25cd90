using Korvanta.GameServer;

namespace Korvanta.GameActions;

public static partial class ClubActions
{
    /// <summary>Sends nothing: the chat has its own way.</summary>
    public static void SendClubMessage(string clubId, string message, long messagePosition, Action<List<GameMessage>>? callback) =>
        Log.Error("SendClubMessage is not how the chat sends");
}
