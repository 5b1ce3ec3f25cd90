using Korvanta.GameServer;
using static Korvanta.Tevlin.Localization;

namespace Korvanta.Ui;

public static partial class ShellManager
{
    public static void ShowClubHelpDialog(UIScreen parent, EventConfig eventType) =>
        parent.GetTopMostScreenManager().OpenDialog<DialogClubHelp>(dialog => dialog.Set(eventType));

    /// <summary>Keeps a superstar from being moved or traded by accident, or no longer does.</summary>
    public static void ToggleLock(string playerID)
    {
        var user = App.UserData;
        var wasLocked = user.LockedActivePlayers.IsPlayerLocked(playerID) || user.LockedInactivePlayers.IsPlayerLocked(playerID);
        var isDone = wasLocked ? user.UnlockPlayerID(playerID) : user.LockPlayerID(playerID);
        if (!isDone) return;
        if (wasLocked) App.GameSoundManager.PlayUIUnlock();
        else App.GameSoundManager.PlayUILock();
        GameActions.StoreActions.Save(OnLockChanged);
        GameAnalytics.ReportPlayerLocked(App.PlayerDataList.getByID(playerID), !wasLocked, user.LockedActivePlayers.Count);
    }

    /// <summary>Signs out and starts again as nobody. Whom the server did not hear stays signed in, and is told.</summary>
    public static void EmailLogoutUserIsSure()
    {
        if (UserSession.GetSessionType() != SessionType.EMAIL) return;
        NetworkPopupsManager.ShowNetworkProgress();
        Persistence.User.Logout(status =>
        {
            NetworkPopupsManager.HideNetworkProgress();
            if (status != ResponseStatus.NO_ERROR)
            {
                NetworkPopupsManager.ShowDialog(GetString("ERROR"), GetString("Network Error, Please try again!"), null);
                return;
            }
            App.Reboot();
            App.UserData = new UserData();
        });
    }

    public static void FacebookLogoutUserIsSure() => GameActions.FacebookActions.FacebookLogoutAccount();

    public static void FinishFacebookConnect(bool success)
    {
        if (SocialNetwork.IsLoggedIn) GameAnalytics.ReportUserLoggedIntoFacebook(false);
    }

    public static void ShowFacebookFriendDialog(UIScreen parent, List<string>? friends) => Missing();
    public static void ShowNotEnoughFranchiseCoinsDialog() => Missing();
    public static void ShowWCExitConfirmationDialog() => Missing();
    public static void ShowWCPrizeInfoDialog() => Missing();
    public static void ShowWCRulesInfoDialog() => Missing();
    public static void ShowWCEnterEmailDialog() => Missing();
    public static void ShowWCInviteConfirmationDialog() => Missing();
    public static void ShowWaitForOpponentDialog() { }

    public static void StartPrimeEventGame(UserPrimeEventRoundData uperData, DateTime dateTimePrimeEventEnds, string strPrimeEventID,
        Action<GameData>? callback) =>
        Log.Error("[ShellManager.StartPrimeEventGame] Not Implemented!");
}
