using Korvanta.ClubFramework;
using Korvanta.GameServer;
using static Korvanta.Tevlin.Localization;
using Club = Korvanta.ClubFramework.Club;
using ClubMember = Korvanta.ClubFramework.ClubMember;

namespace Korvanta.Social;

/// <summary>The player's own club: who it is, and everybody in it.</summary>
public sealed class ClubsMyClub : UIScreen
{
    public const string SCREEN_NAME = "ClubsMyClub";

    public Node _GroupMainItems = null!, _NavEventAlert = null!;
    public MyClubContainer _MyClubContainer = null!;
    public ClubMemberContainerItem _MemberInfoTemplate = null!;
    public StatusAlertContainer _StatusAlertContainerTemplate = null!;
    public ClubEventTeaser _Today = null!;
    public Label _NavChatAlert = null!, _TextClubWins = null!;

    ClubMemberContainerItem? _selectedClubMemberContainerItem;
    string _prevScreen = "";

    /// <summary>From home, the first visit leads on to the event.</summary>
    public static bool ShouldCheckForEvent { get; set; } = true;

    static AppManager App => AppManager.Instance;
    static UserData User => App.UserData;

    public override void OnInit()
    {
        _MyClubContainer.Node.Active = false;
        _Today.Node.Active = false;
        _GroupMainItems.RemoveAllChildCopies();
        _selectedClubMemberContainerItem = null;
        _prevScreen = App.BackButtonTrail.PreviouslyPoppedScreen;
        App.BackButtonTrail.AddToTrail(SCREEN_NAME);
        GameActions.ClubActions.GetUserClub(User, false, GetUserClubCallback);
    }

    public override void OnExit() => ShouldCheckForEvent = true;

    void GetUserClubCallback(bool found)
    {
        if (this == null || ClubDoor.Leads(this, found)) return;
        SetupStatusAlerts();
        GameActions.EventActions.GetClubLifetimeLeaderboard(ClubDoor.Mine.clubId, false, reply =>
        {
            if (this != null) SetupMyClubContainer(reply);
        });
        ClubDoor.MarkUnread(this, _NavChatAlert);
        _NavEventAlert.Active = App.Configuration.EventsList.GetActiveEvent() != null;
    }

    // What has happened to the player since he last looked.
    void SetupStatusAlerts()
    {
        var misc = User.MiscUserData;
        if (!string.Equals(ClubDoor.Mine.clubId, misc.LastKnownClubID, StringComparison.Ordinal) && misc.ShowUserRecentlyKickedFromClubAlert)
        {
            Add(StatusAlertContainer.AlertType.KICKED);
            misc.ShowUserRecentlyKickedFromClubAlert = false;
            GameActions.StoreActions.SaveAttributes(["MiscUserData"], null);
        }
        if (ClubDoor.Me is not { } me || me.role == misc.LastKnownClubRole) return;
        Add(me.role < misc.LastKnownClubRole ? StatusAlertContainer.AlertType.DEMOTED : StatusAlertContainer.AlertType.PROMOTED);
        misc.LastKnownClubRole = me.role;

        void Add(StatusAlertContainer.AlertType type) => _GroupMainItems.AddCopy(_StatusAlertContainerTemplate, alert => alert.Set(type));
    }

    void SetupMyClubContainer(ClubGetLeaderboardResponse standings)
    {
        _MyClubContainer.Node.Active = true;
        _MyClubContainer.Set(this, OnLeave, OnInvite);
        _TextClubWins.Text = GetStringFormat("{0} LIFETIME CLUB EVENT WINS", ClubDoor.Mine.club.MiscClubData?.GetLifetimeWins() ?? 0);
        SetupMemberList(standings);
        var next = App.Configuration.EventsList.GetNextActiveEvent(EventConfig.EventType.Any);
        _Today.Node.Active = true;
        _Today.Set(next);
        if (GameActions.ClubActions.DoWeHaveRewardsToCollect() || next != null && _prevScreen == "ScreenHome" && !FromDeepLink && ShouldCheckForEvent) OnClickEvents();
    }

    void SetupMemberList(ClubGetLeaderboardResponse standings)
    {
        if (ClubDoor.Mine.club is not { } club) return;
        var members = club.memberList.MemberList;
        foreach (var entry in standings.Top ?? [])
            if (members.Find(member => member.userName == entry.Nickname) is { } named) named.clubPoints = entry.Points;
        List<ClubMember> ranked = [.. members.OrderByDescending(member => (long)member.clubPoints)];
        members.Clear();
        members.AddRange(ranked);
        for (var i = 0; i < ranked.Count; i++)
        {
            var (place, member) = (i + 1, ranked[i]);
            _GroupMainItems.AddCopy(_MemberInfoTemplate, row =>
            {
                row.Set(this, member, MemberSelectionCallback, OnInit);
                row.SetPlace(place);
            });
        }
    }

    /// <summary>Only those below oneself can be dealt with.</summary>
    void MemberSelectionCallback(ClubMemberContainerItem row)
    {
        if (!row.IsBelowMe) return;
        if (_selectedClubMemberContainerItem != null) _selectedClubMemberContainerItem.SetActionsEnabled(false);
        _selectedClubMemberContainerItem = _selectedClubMemberContainerItem == row ? null : row;
        if (_selectedClubMemberContainerItem != null) _selectedClubMemberContainerItem.SetActionsEnabled(true);
    }

    void OnLeave()
    {
        var club = ClubDoor.Mine.club;
        var manager = GetTopMostScreenManager();
        if (ClubDoor.Mine.MemberRole == MemberRole.GM && club.memberList.GetMemberCount() > 1) manager.OpenDialog<DialogClubMustChooseLeader>(dialog => dialog.Setup(club, OnClickBack));
        else manager.OpenDialog<DialogClubLeave>(dialog => dialog.Setup(club, OnClickBack));
    }

    void OnInvite() => GetTopMostScreenManager().OpenDialog<DialogClubSendInvite>(_ => { });

    public void OnClickEvents() => GetTopMostScreenManager().OpenScreen(ClubsEvents.SCREEN_NAME, true);
    public void OnClickShop() => GetTopMostScreenManager().OpenScreen(ClubsShop.SCREEN_NAME, true);
    public void OnClickLevels() => GetTopMostScreenManager().OpenScreen(ClubLevelUp.SCREEN_NAME, true);
    public void OpenChat() => ClubDoor.OpenChat(this, _NavChatAlert);

    public void OnClickLoyalty()
    {
        GetTopMostScreenManager().OpenDialog<DialogLoyaltyRankings>(dialog => dialog.Setup());
        App.GameSoundManager.PlayUISelect();
    }

    public void OnClickBack()
    {
        App.GameSoundManager.PlayUIBack();
        GetTopMostScreenManager().OpenScreen("ScreenHome", true);
    }

    public override bool OnBackButtonPressed()
    {
        OnClickBack();
        return true;
    }
}

/// <summary>The club's name, its words about itself and what may be done with it.</summary>
public sealed class MyClubContainer : Component
{
    public Label _TextName = null!, _TextDescription = null!, _TextClubType = null!, _TextMemberCount = null!;
    public Button _ButtonInviteActive = null!, _ButtonEdit = null!, _ButtonLeave = null!;
    UIScreen _Parent = null!;
    Action? _OnLeave, _OnInvite;

    static AppManager App => AppManager.Instance;

    public void Set(UIScreen parent, Action? onLeave, Action? onInvite)
    {
        (_Parent, _OnLeave, _OnInvite) = (parent, onLeave, onInvite);
        var club = ClubDoor.Mine.club;
        (_TextName.Text, _TextDescription.Text) = (club.name, club.description);
        _TextClubType.Text = GetString(club.visibility == Club.ClubVisibility.PRIVATE ? "PRIVATE CLUB" : "PUBLIC CLUB");
        _TextMemberCount.Text = GetStringFormat("{0} / {1} Members", club.memberList.GetMemberCount(), Club.OverallMemberLimit);
        _ButtonInviteActive.Interactable = ClubDoor.Mine.CanUserCreateClubInvitation();
        _ButtonEdit.SafeSetActive(May(MemberAction.EditClubName) || May(MemberAction.EditClubDescription) || May(MemberAction.EditClubVisibility));
        _ButtonLeave.SafeSetActive(May(MemberAction.LeaveClub));

        static bool May(MemberAction action) => ClubDoor.Me?.CanPerformMemberAction(action) == true;
    }

    public void OnClickLeave() => Press(_OnLeave);
    public void OnClickInvite() => Press(_OnInvite);
    public void OnClickEdit() => Press(() => _Parent.GetTopMostScreenManager().OpenDialog<DialogClubSettings>(dialog => dialog.Set(ClubDoor.Mine.club, false, DialogClubSettingsComplete)));

    void DialogClubSettingsComplete(bool refresh, bool showRewards)
    {
        if (refresh && this != null) Set(_Parent, _OnLeave, _OnInvite);
    }

    static void Press(Action? action)
    {
        action?.Invoke();
        App.GameSoundManager.PlayUISelect();
    }
}

/// <summary>A member, with what the player may do to him.</summary>
public sealed class ClubMemberContainerItem : Component
{
    public Label _TextName = null!, _TextRole = null!, _TextClubPoints = null!, _TextLastActive = null!;
    public Label? _Place;
    public Portrait? _Face;
    public Node? _GroupActions;
    public Button? _ButtonPromote, _ButtonDemote, _ButtonKick;

    Action<ClubMemberContainerItem>? _OnClickMember;
    Action? _ActionCallback;
    ClubMember _Member = null!;
    UIScreen _Parent = null!;

    static AppManager App => AppManager.Instance;

    internal bool IsBelowMe => ClubDoor.Me is { } me && me.role > _Member.role;

    public void Set(UIScreen parent, ClubMember member, Action<ClubMemberContainerItem>? onClickMember, Action? actionCallback)
    {
        (_Parent, _Member, _OnClickMember) = (parent, member, onClickMember);
        var me = ClubDoor.Me;
        var isMe = member.userId == App.UserData.ID;
        _ActionCallback = isMe ? null : actionCallback;
        _TextName.Text = member.userName ?? "";
        _TextRole.Text = GetString(MemberRoleUtil.ToString(member.role));
        _TextClubPoints.Text = ((long)member.clubPoints).ToString("N0");
        var days = (int)(TimeManager.Now() - member.updatedAt).TotalDays;
        _TextLastActive.Text = days <= 0 ? GetString("Last Active Today") : GetStringFormat("Last Active {0} Days Ago", days);
        FaceOf.Show(_Face, member.userName);
        Node.Get<Box>()?.Set("you", isMe);

        var (isMember, isAssistant) = (member.role == MemberRole.Member, member.role == MemberRole.AssistantGM);
        _ButtonPromote.SafeSetActive(isMember && (May(MemberAction.PromoteMemberToAssistantGM) || May(MemberAction.PromoteMemberToGM)) || isAssistant && May(MemberAction.PromoteAssistantGMToGM));
        _ButtonDemote.SafeSetActive(isAssistant && May(MemberAction.DemoteAssistantGMToMember));
        _ButtonKick.SafeSetActive(isMember && May(MemberAction.KickMember) || isAssistant && May(MemberAction.KickAssistantGM));
        SetActionsEnabled(false);

        bool May(MemberAction action) => me?.CanPerformMemberAction(action) == true;
    }

    public ClubMember ClubMember() => _Member;
    public void SetPlace(int place) => _Place.SafeSetText(place);
    public void SetActionsEnabled(bool flag) => _GroupActions.SafeSetActive(flag);
    public void AdjustHighlight(bool flag) => Node.Get<Box>()?.Set("selected", flag);

    public void OnClickMemberContainer()
    {
        _OnClickMember?.Invoke(this);
        if (!IsBelowMe) OnClickProfile();
    }

    public void OnClickProfile()
    {
        App.GameSoundManager.PlayUIToggle();
        UIScreenManager.TopScreenManager?.OpenDialog<DialogUserProfile>(dialog => dialog.Set(_Member.userId!, null, _Member.userId == App.UserData.ID ? "Stats" : "Brand", null));
    }

    public void OnClickPromote(Button? button)
    {
        if (ClubDoor.Me is { role: MemberRole.GM } me && _Member.role == MemberRole.AssistantGM) Ask<DialogClubSwapConfirm>(button, (dialog, done, cancel) => dialog.Setup(me, _Member, done, cancel));
        else Ask<DialogClubPromote>(button, (dialog, done, cancel) => dialog.Setup(_Member, done, cancel));
    }

    public void OnClickDemote(Button? button) => Ask<DialogClubDemote>(button, (dialog, done, cancel) => dialog.Setup(_Member, done, cancel));
    public void OnClickKick(Button? button) => Ask<DialogClubKick>(button, (dialog, done, cancel) => dialog.Setup(_Member, done, cancel));

    void Ask<T>(Button? button, Action<T, Action, Action> setup) where T : UIDialog_New
    {
        button.SafeSetInteractable(false);
        _Parent.GetTopMostScreenManager().OpenDialog<T>(dialog => setup(dialog, () =>
        {
            Free();
            _ActionCallback?.Invoke();
        }, Free));

        void Free()
        {
            if (button != null) button.SafeSetInteractable(true);
        }
    }
}

/// <summary>What has become of the player in the club.</summary>
public sealed class StatusAlertContainer : Component
{
    public enum AlertType { KICKED, PROMOTED, DEMOTED }

    public Label _TextMessage = null!;

    public void Set(AlertType type)
    {
        _TextMessage.Text = GetString($"YOU'VE BEEN {type}");
        Node.Get<Box>()?.Set("new", type == AlertType.PROMOTED);
    }
}

/// <summary>What the club is doing today, as a picture that leads there.</summary>
public sealed class ClubEventTeaser : Component
{
    public Label _Name = null!, _Time = null!, _State = null!;
    EventDefinition? shown;
    double nextSecond;

    public void Set(EventDefinition? definition)
    {
        shown = definition;
        _Name.Text = definition?.ClubEventName ?? GetString("No Active Event");
        nextSecond = 0;
    }

    protected override void EachFrame()
    {
        if (Clock.Real.Now < nextSecond) return;
        nextSecond = Clock.Real.Now + 1;
        _Time.SafeSetActive(shown != null);
        _State.SafeSetActive(shown != null);
        if (shown == null) return;
        var isRunning = shown.IsActive();
        _State.Text = GetString(isRunning ? "ACTIVE CLUB EVENT" : "UPCOMING CLUB EVENT");
        _Time.Text = StringUtils.GetTimeRemainingLabel((isRunning ? shown.EventEndDate : shown.EventStartDate) - TimeManager.Now());
    }
}
