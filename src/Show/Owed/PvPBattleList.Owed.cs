namespace Korvanta.Modes.Battles;

public sealed partial class PvPBattleList
{
    public int GetRewardAvailableGamesCount() => games.Values.Count(game => game.DisplayAsSeeResultsAndCollectReward());
}
