using static Korvanta.Tevlin.Localization;
using Location = Korvanta.Ui.Tutorial.HelpManagerLogic.HelpLocation;

namespace Korvanta.Home.Cards;

// The cards of battles against other players, and of the tower.
public sealed partial class YourTurnItem
{
    static PvPBattleMatchingLevels BattleRules => App.Configuration.MiscAppConfig.PvPBattleSettingsData.PvPBattleMatchingLevels;

    /// <param name="battleMetaData">None on the card that starts a battle.</param>
    public void SetupPVPItem(PvPBattleMetaData? battleMetaData, bool disableHelp, Action<bool>? callback, Action? chatCallback, Action? nudgeCallback,
        bool isInClubEventTransform, bool isFirstItemOfType)
    {
        if (isFirstItemOfType && !disableHelp) _HelpStep = AskForHelp(Location.YOURTURNPVP, isInClubEventTransform);
        if (_CostText != null) _CostText.SafeSetText(BattleRules.GetPvPBattleStorylineEnergyCost());
        if (battleMetaData is { } battle)
        {
            (_ChatCallback, _NudgeCallback) = (chatCallback, nudgeCallback);
            _NudgeTransform.SafeSetActive(battle.IsNudgeAllowed());
            _ChatButton.SafeSetActive(chatCallback != null);
            _MatchText.SafeSetText(GetStringFormat("Match {0} out of {1}", battle.NextMatchNumberToDisplay(), battle.TotalMatchesToDisplay()));
            _OpponentText.SafeSetText(battle.OpponentNameToDisplay());
            if (chatCallback != null && _ChatAlertTransform != null) AskForUnread(battle);
        }
        if (isInClubEventTransform) JoinClubEvent();
        _Callback = callback;
    }

    public void SetupTowerBattleStartItem(PriceObjectCurrency? priceObject, bool disableHelp, Action<bool>? callback)
    {
        _Callback = callback;
        if (!disableHelp) _HelpStep = AskForHelp(Location.YOURTURNTOWEREVENT);
        _CurrencySprite.ShowCurrency(priceObject?.TypeProxy);
        _CostText.SafeSetText(priceObject?.Cost);
    }

    public void SetupTowerBattleItem(bool disableHelp, Action<bool>? callback)
    {
        _Callback = callback;
        if (!disableHelp) _HelpStep = AskForHelp(Location.YOURTURNCONTINUETOWEREVENT);
        var run = User.UserTowerBattleData;
        _bShowSecondsInTimer = true;
        CountDownTo(TimeManager.Now() + run.GetTimeRemainingForCurrentLevel());
        int floor = run.LevelsCompletedForDisplay();
        _DescriptionText.SafeSetText(GetStringFormat("Level {0}", floor));
        if (_Tower != null) _Tower.Floor = floor;
    }

    void AskForUnread(PvPBattleMetaData battle)
    {
        var rival = User.ID == battle.IDUser1 ? battle.IDUser2 : battle.IDUser1;
        Persistence.Message.GetUnreadPrivateMessagesCount(rival ?? "", User.ID, count =>
        {
            if (count > 0 && this != null) _ChatAlertTransform.AddChildFromTemplate(_AlertItem);
        });
    }
}
