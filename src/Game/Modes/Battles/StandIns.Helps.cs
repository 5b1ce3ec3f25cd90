namespace Korvanta.Modes.Battles;

// What the helps ask of battles. A member goes when the real one is there.

public partial class PvPBattleData
{
    public PvPMatch? WhichUnplayedMatchIsTheBestForUser() => Items.Find(match => match.MatchStatus is not { } status || (string?)status == (string?)PvPMatch.MATCH_NOT_STARTED_YET);
}

public partial class UserTowerBattleData
{
    public bool CanUserContinueInProgressTowerBattleRightNowWithoutGettingMoreGuys() => false;
    public PriceObjectCurrency? GetCostToStartTowerGame() => null;
}
