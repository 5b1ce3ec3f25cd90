using Korvanta.ClubFramework;
using static Korvanta.Tevlin.Localization;

namespace Korvanta.Social;

/// <summary>What all club screens have in common.</summary>
static class ClubDoor
{
    static AppManager App => AppManager.Instance;
    static UserData User => App.UserData;

    public static UserClubData Mine => User.userClubData;
    public static ClubMember? Me => Mine.club?.memberList.GetMember(User.ID ?? "");

    /// <summary>Whoever is in no club any more hears why and goes home.</summary>
    public static bool Leads(UIScreen screen, bool isFound)
    {
        if (isFound) return false;
        var manager = screen.GetTopMostScreenManager();
        if (!(screen.FromDeepLink && !User.HasClub)) SayNotFound(manager);
        manager.OpenScreen("ScreenHome", true);
        return true;
    }

    public static void SayNotFound(UIScreenManager manager)
    {
        var locks = App.Configuration.NewUserLockingData;
        var (header, message) = locks.ClubsUnlocked() ? ("NOT FOUND IN CLUB", GetString("YOU'VE BEEN KICKED")) : ("NOT UNLOCKED", GetStringFormat("Reach level {0} to Unlock", locks.ClubsMinLevelProxy));
        manager.OpenDialog<DialogGenericMessage>(dialog => dialog.Setup(GetString(header), message, true, false));
    }

    /// <summary>Marks the chat button while the club has something unread.</summary>
    public static void MarkUnread(UIScreen screen, Label mark)
    {
        mark.Node.Active = false;
        Persistence.Message.GetMessageSummary(reply =>
        {
            if (reply.ResponseStatus != GameServer.ResponseStatus.NO_ERROR || screen == null) return;
            mark.Node.Active = reply.NumberOfUnreadClubMessages > 0;
            mark.Text = reply.NumberOfUnreadClubMessages.ToString();
        });
    }

    public static void OpenChat(UIScreen screen, Label mark)
    {
        mark.Node.Active = false;
        screen.GetTopMostScreenManager().OpenDialog<DialogChat>(dialog => dialog.Set(DialogChat.ChatDialogState.CLUBCHAT, null));
        App.GameSoundManager.PlayUISelect();
    }
}

/// <summary>Gives everybody a face of the cast, always the same one.</summary>
static class FaceOf
{
    public static void Show(Portrait? portrait, string? name)
    {
        if (portrait == null) return;
        var cast = Array.FindAll(AppManager.Instance.PlayerDataList?.Players ?? [], player => player.Active && !string.IsNullOrEmpty(player.BasePhotoName));
        if (cast.Length == 0) return;
        var sum = 17;
        foreach (var letter in name ?? "") sum = unchecked(sum * 31 + letter);
        var face = cast[(int)((uint)sum % cast.Length)];
        (portrait.Photo, portrait.Brand) = ((string)face.BasePhotoName!, face.GetPlayerFactionString());
    }
}

/// <summary>Leads on to one of the club's screens. By itself it opens the event while there is one, or the club.</summary>
public sealed class MMClubs : UIScreen, UIScreenQueueIFace
{
    public const string SCREEN_NAME = "MMClubs";

    public void SetQueue(UIScreenQueue q) => Next = q is { Count: > 0 } ? q.Peek() : null;

    string? Next { get; set; }

    public override void OnInit() => After(0, () =>
    {
        var isRunning = ClubDoor.Mine.UserHasValidClubData() && AppManager.Instance.Configuration.EventsList.GetActiveEvent() != null;
        GetTopMostScreenManager().OpenScreen(Next ?? (isRunning ? ClubsEvents.SCREEN_NAME : ClubsMyClub.SCREEN_NAME), false);
    });
}
