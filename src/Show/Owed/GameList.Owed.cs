namespace Korvanta.Modes.Battles;

public sealed partial class GameList
{
    public int GetActiveGamesCount(MatchType matchType) => games.Values.Count(game => game.IsActiveGameOfType(matchType));
}
