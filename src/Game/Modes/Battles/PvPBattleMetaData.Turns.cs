namespace Korvanta.Modes.Battles;

// What a list can tell of a battle without loading it. The times are compared with this device's clock.
public partial class PvPBattleMetaData
{
    const int Matches = 5;

    static string Me => AppManager.Instance.UserData.ID;

    public bool DisplayAsMyTurn()
    {
        if (BattleMatchesComplete) return false;
        var now = TimeManager.Now();
        return IDUserNextTurnForMatch != Me ? now > TimeNextEntireTurnExpires : !UserWhoseTurnItIsHasMatchInProgress || now > TimeMatchInProgressExpires;
    }

    public bool DisplayAsOpponentsTurn() => !BattleMatchesComplete && !DisplayAsMyTurn();
    public bool DisplayAsSeeResultsAndCollectReward() => BattleMatchesComplete && (RewardAvailableUserID == Me || RewardAvailableUserID2 == Me);
    public string? OpponentNameToDisplay() => IDUser1 == Me ? NameUser2 : NameUser1;

    public int NextMatchNumberToDisplay() => BattleMatchesComplete ? -1
        : Math.Min(Matches, NumberOfMatchesComplete + (IDUserNextTurnForMatch == Me && !UserWhoseTurnItIsHasMatchInProgress ? 1 : 2));

    public int TotalMatchesToDisplay() => Matches;
    public bool IsNudgeAllowed() => DisplayAsOpponentsTurn() && TimeManager.Now() > TimeWhenNudgeAllowed;

    public void LoadPvPBattleDataAndUpdateAsNeeded(Action<PvPBattleData>? callback) =>
        GameActions.GameActions.LoadPvPBattle(this, battle => battle.UpdatePvPBattleDataBeforeUserCanProceed(this, callback));

    public void LoadPvPBattleDataAndUpdateAsNeededAndThenTryToNudge(Action<PvPBattleData>? callback) =>
        GameActions.GameActions.LoadPvPBattle(this, battle => battle.DoNudge(callback));
}

public partial class PvPBattleList
{
    public int GetYourTurnGamesCount() => _games.Values.Count(game => game.DisplayAsMyTurn());
    public int GetTheirTurnGamesCount() => _games.Values.Count(game => game.DisplayAsOpponentsTurn());
    public int GetRewardAvailableGamesCount() => _games.Values.Count(game => game.DisplayAsSeeResultsAndCollectReward());
}
