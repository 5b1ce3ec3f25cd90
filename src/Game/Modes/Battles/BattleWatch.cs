namespace Korvanta.Modes.Battles;

/// <summary>Keeps a screen that shows battles up to date: no notice tells a desktop game that the other side has played.</summary>
public static class BattleWatch
{
    const int AtLeastSeconds = 2;

    /// <summary>A task that asks for the list every few seconds.</summary>
    /// <param name="changed">A battle has come, gone or moved on, its prize is gone, or a nudge has become possible.</param>
    public static Steps Watch(Action changed)
    {
        var known = Stand();
        return Ask(() =>
        {
            if (Stand() == known) return;
            known = Stand();
            changed();
        });
    }

    /// <param name="answered">Each time that the list has come, changed or not.</param>
    public static Steps Ask(Action answered)
    {
        var app = AppManager.Instance;
        var pause = Math.Max(AtLeastSeconds, app.Configuration.MiscAppConfig.PvPBattleSettingsData.GameListRefreshTimeInSeconds);
        while (true)
        {
            yield return Wait.Seconds(pause);
            ResponseStatus? status = null;
            GameActions.AppActions.GetUserGames(answer => status = answer);
            while (status == null) yield return default;
            if (status is ResponseStatus.NO_ERROR or ResponseStatus.NOT_MODIFIED) answered();
        }
    }

    static string Stand() => string.Join(';', User.PvPBattleList.ToList().OrderBy(battle => battle.ID)
        .Select(battle => (battle.ID, battle.NumberOfMatchesComplete, battle.DisplayAsMyTurn(), battle.IsNudgeAllowed(),
            battle.DisplayAsSeeResultsAndCollectReward())));
}
