using static Korvanta.Audio.GameSoundManager;

namespace Korvanta.Modes.Battles;

// A turn, from the choice of a match to its result.
public partial class PvPBattleData
{
    bool hasWonSimulation;
    Action<PvPBattleData>? simulated;

    public bool IsMatchSelectableForUserToStart(PvPMatch? pvpMatch) => pvpMatch?.IsWaiting == true && IsItMyTurnToPlay(false);

    /// <summary>Only what is as good as decided may be simulated.</summary>
    public bool AllowQuicksimInMatch(PvPMatch? pvpMatch)
    {
        if (pvpMatch?.IsWaiting != true || !App.UserData.UserHelpData.ExplainPVPMatch.Completed || AreMatchesComplete()) return false;
        return App.Configuration.AutoplayBalancings.WinChance(pvpMatch.RatingOf(AmITeam1), pvpMatch.RatingOf(!AmITeam1)) is { } chance
            && (chance > Settings.AllowQuicksimWhenHumanWinPctAboveThisProxy || chance < Settings.AllowQuicksimWhenHumanWinPctBelowThisProxy);
    }

    /// <summary>Marks the match as running and saves, so that leaving it counts. Nothing happens out of turn.</summary>
    public void LocalUserTryToStartMatch(PvPMatch pvpMatch, Action<PvPBattleData>? callback)
    {
        if (!IsMatchSelectableForUserToStart(pvpMatch)) return;
        pvpMatch.StartMatch(AmITeam1);
        GameActions.GameActions.SavePvPBattle(this, callback);
    }

    public void LocalUserTryToQuickSimMatch(PvPMatch pvpMatch, Action<PvPBattleData>? callback)
    {
        if (!IsMatchSelectableForUserToStart(pvpMatch)) return;
        var user = App.UserData;
        hasWonSimulation = GameActions.GameActions.SetupAndRunQuicksimMatchForPvPBattleOrTowerBattle(pvpMatch, true, AmITeam1, null);
        pvpMatch.SetLegitWinnerOfMatch(hasWonSimulation, AmITeam1);
        user.UserStatsData.CountMatch(hasWonSimulation, isTagTeam: false, isWomens: false);
        List<string> changed = ["UserStatsData"];
        if (hasWonSimulation)
        {
            user.DailyObjectiveUserData.UpdateDailyObjectiveCount(EObjectiveType.MatchesWon, 1, "");
            user.DailyObjectiveUserData.UpdateDailyObjectiveCount(EObjectiveType.PvPMatchesCompleted, 1, "");
            changed.Add("DailyObjectiveUserData");
        }
        GameActions.UserActions.RecordWinLoss(hasWonSimulation, [new GameWrestler(pvpMatch.Fighter(AmITeam1)!)]);
        UpdateWhenTurnSwaps();
        simulated = callback;
        // The other one is told last: he must find the result when he looks.
        GameActions.StoreActions.SaveAttributes(changed, () => GameActions.GameActions.SavePvPBattle(this, saved =>
        {
            SendEndOfTurnPushNotification();
            FinishQuickSimMatch(saved);
        }));
    }

    public void FinishQuickSimMatch(PvPBattleData pvpBattleData)
    {
        var draw = Dice.Float();
        App.GameSoundManager?.PlaySoundEffect(hasWonSimulation
            ? draw < 0.333f ? SoundEffectReference.weHaveAWinner : draw < 0.667f ? SoundEffectReference.yes3 : SoundEffectReference.nice
            : draw < 0.5f ? SoundEffectReference.thatsIt : SoundEffectReference.ohNo2);
        simulated?.Invoke(pvpBattleData);
    }

    /// <summary>Whoever leaves a match before its end has lost it. Tells whether there was one.</summary>
    public bool LocalUserJustCompletedMatchInProgress(bool bUserWon)
    {
        if (Items.Find(match => match.IsStartedBy(AmITeam1)) is not { } played) return false;
        played.SetLegitWinnerOfMatch(bUserWon, AmITeam1);
        UpdateWhenTurnSwaps();
        GameActions.GameActions.SavePvPBattle(this, null);
        return true;
    }

    public void LocalUserExitsToMenusAfterCompleteMatch(Action<PvPBattleData>? callback)
    {
        SendEndOfTurnPushNotification();
        GameActions.GameActions.SavePvPBattle(this, callback);
    }

    public void SendEndOfTurnPushNotification()
    {
        if (AreMatchesComplete() || !IsItMyTurnToPlay(false)) Push(OpponentTeam().PreFormattedLocalizedPushToSendToMeAtEndOfTurn, isNudge: false, null);
    }

    public string GetEndOfTurnPushNotificationTextFromThisUser() => Addressed(Score(true) + Score(false) == 1
        ? OpponentTeam().PreFormattedLocalizedPushToSendToMeAtEndOfFirstTurn : OpponentTeam().PreFormattedLocalizedPushToSendToMeAtEndOfTurn);
}
