namespace Korvanta.GameServer;

public sealed partial class GameServerManager
{
    /// <summary>No call is on its way.</summary>
    internal bool HasAnswers => lastCall is null or { IsDone: true };
}
