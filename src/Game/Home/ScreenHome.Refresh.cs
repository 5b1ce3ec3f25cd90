using Korvanta.Tevlin;

namespace Korvanta.Home;

// Who tells this screen that something has changed, and what it then does anew.
public sealed partial class ScreenHome
{
    const float SecondsBetweenLooks = 5;

    void Subscribe()
    {
        DialogChat._UpdateClubStatusEvent += UpdateClubStatusUI;
        LaunchActionUtils._UpdateClubStatusEvent += UpdateClubStatusUI;
        DialogBlockUserConfirm._BlockUserEvent += UpdatePvPBattleList;
        DialogTieredSpenderInfo.UpdateTieredSpenderEvent += UpdateQuickLinks;
        if (listening == App) return;
        listening = App;
        App.OnReturnFromApplicationPauseScreenHome += ReturnFromPause;
    }

    void Unsubscribe()
    {
        DialogChat._UpdateClubStatusEvent -= UpdateClubStatusUI;
        LaunchActionUtils._UpdateClubStatusEvent -= UpdateClubStatusUI;
        DialogBlockUserConfirm._BlockUserEvent -= UpdatePvPBattleList;
        DialogTieredSpenderInfo.UpdateTieredSpenderEvent -= UpdateQuickLinks;
    }

    /// <summary>Serves all home screens of the run, whichever is shown when the player comes back.</summary>
    public static void ReturnFromPause()
    {
        if (active != null)
        {
            active.UpdatePvPBattleList();
            active.CheckForAlerts();
            active.UpdateQuickLinks(disableHelp: active.GetTopMostScreenManager().IsDialogActive());
            HandleResetStorylineLimits(); // elsewhere he may be in the middle of a story, and can still win it
        }
        else User.MiscUserData.bNeedToUpdateUserGamesList = true;
    }

    /// <summary>Yesterday's tries must not hide today's stories, nor its tasks call for their rewards.</summary>
    static void StartDay()
    {
        HandleResetStorylineLimits();
        if (Locks.DailyObjectivesUnlocked()) User.DailyObjectiveUserData.VerifyDailyObjectives();
        App.GameConfigurationManager?.RenewBoxes();
        // It may have ended, with a reward that waits.
        if (Locks.BrandBattlesUnlocked() && User.PrimeEventData.UpdateActiveEvent(null)) GameActions.StoreActions.Save();
    }

    /// <summary>Whoever has this screen before him at midnight, or comes back to it later, finds the new day there.</summary>
    Steps AwaitTomorrow()
    {
        for (var (day, isNews) = (GameDay.Today, false);;)
        {
            yield return Wait.Seconds(SecondsBetweenLooks);
            if (GameDay.Today != day)
            {
                (day, isNews) = (GameDay.Today, true);
                StartDay();
                ChangeCards();
                CheckForAlerts();
                UpdateQuickLinks(disableHelp: GetTopMostScreenManager().IsDialogActive());
            }
            if (!isNews || GetTopMostScreenManager().IsDialogActive()) continue;
            isNews = false;
            LaunchActionUtils.ShowNextDialog(null, -1);
        }
    }

    /// <summary>Without the player's doing.</summary>
    void ChangeCards()
    {
        UpdateYourTurnItemUI();
        LetSee(_YourTurnTransform);
    }

    /// <summary>Once a day all storylines may be won anew.</summary>
    public static void HandleResetStorylineLimits()
    {
        if (GameDay.IsOver(User.MiscUserData.MostRecentStoryResetTime)) StorylineManager.ResetStorylineDailyLimits();
    }

    public void UpdateClubStatusUI() => UpdateYourTurnItemUI();

    public void UpdatePvPBattleList()
    {
        User.MiscUserData.bNeedToUpdateUserGamesList = false;
        GameActions.AppActions.GetUserGames(status =>
        {
            if (status == GameServer.ResponseStatus.NO_ERROR && this != null) UpdateYourTurnItemUI();
        });
    }

    /// <summary>Other screens call it when they lead back here.</summary>
    public void onClick(int index)
    {
        App.GameSoundManager.PlayUITab();
        SupportDeskManager.Instance?.GetNotificationCountAsync(UpdateSupportDeskAlerts);
    }

    public void UpdateSupportDeskAlerts(int count)
    {
        if (this != null) CheckForAlerts();
    }

    public void DialogClubSettingsComplete(bool refresh, bool needToShowRewards)
    {
        if (needToShowRewards) ClubGifts.OpenForFounding(GetTopMostScreenManager());
        UpdateYourTurnItemUI();
    }

    public void DialogClubJoinComplete()
    {
        UpdateYourTurnItemUI();
        UpdateYourTurnItemUI();
    }
}
