namespace Korvanta.Modes.Battles;

/// <summary>Keeps a screen that shows battles up to date: no notice tells a desktop game that the other side has played.</summary>
public static class BattleWatch
{
    const int AtLeastSeconds = 2;

    /// <summary>A task that asks for the list every few seconds.</summary>
    /// <param name="changed">A battle has come, gone or moved on, or a nudge has become possible.</param>
    public static Steps Watch(Action changed)
    {
        var app = AppManager.Instance;
        var known = Stand();
        var pause = Math.Max(AtLeastSeconds, app.Configuration.MiscAppConfig.PvPBattleSettingsData.GameListRefreshTimeInSeconds);
        while (true)
        {
            yield return Wait.Seconds(pause);
            var isAnswered = false;
            GameActions.AppActions.GetUserGames(_ => isAnswered = true);
            while (!isAnswered) yield return default;
            if (Stand() == known) continue;
            known = Stand();
            changed();
        }
    }

    static string Stand() => string.Join(';', AppManager.Instance.UserData.PvPBattleList.ToList().OrderBy(battle => battle.ID)
        .Select(battle => (battle.ID, battle.NumberOfMatchesComplete, battle.DisplayAsMyTurn(), battle.IsNudgeAllowed())));
}
