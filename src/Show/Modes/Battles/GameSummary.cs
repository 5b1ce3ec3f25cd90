namespace Korvanta.Modes.Battles;

/// <summary>Reads what the server's list tells of a game. Another device wrote it, so it may be anything.</summary>
static class GameSummary
{
    /// <summary>Null for a text that can't be read: one damaged game must not cost the player his whole list.</summary>
    public static T? Read<T>(string text, string? gameId) where T : Serializable<T>, new()
    {
        try { return Serializable<T>.FromXML(text); }
        catch (InvalidOperationException fault)
        {
            Log.Warning($"The summary of the game {gameId} can't be read: {fault.Message}");
            return null;
        }
    }
}
