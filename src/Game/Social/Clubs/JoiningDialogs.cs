using Korvanta.ClubFramework;
using static Korvanta.Tevlin.Localization;
using Club = Korvanta.ClubFramework.Club;

namespace Korvanta.Social;

/// <summary>For those who are in no club yet: what the first one brings, and two ways into it.</summary>
public sealed class ScreenNoClub : UIScreen
{
    public const string SCREEN_NAME = "ScreenNoClub";
    const int MostRewards = 3;

    public Node _RewardsTransform = null!, _GetABonusTransform = null!;
    public RewardItem _RewardItem = null!;

    static AppManager App => AppManager.Instance;
    static UserData User => App.UserData;

    public override void OnInit()
    {
        _GetABonusTransform.Active = false;
        var offers = App.Configuration.ClubManagementConfig.joinClubRewards;
        if (User.MiscUserData.HasUserEverBeenInAClub || offers.Length == 0) return;
        // Every visit shows the next offer, and in the end the last one.
        if (User.MiscUserData.NextClubIncentiveDialogIndexToDisplay < offers.Length) User.MiscUserData.NextClubIncentiveDialogIndexToDisplay++;
        if (offers[User.MiscUserData.NextClubIncentiveDialogIndexToDisplay - 1].ClubRewardBoxes.FirstOrDefault() is not { } offer
            || App.RewardBoxDataList.getByID(offer.RewardBoxID) is not { } box) return;
        ShowRewards(box.GetPossibleRewardsWithMinMaxInfo(null, null), MostRewards);
    }

    public void ShowRewards(List<RewardBox.RewardWithMinMax> rewards, int max)
    {
        _GetABonusTransform.Active = rewards.Count > 0;
        foreach (var entry in rewards.Take(max)) _RewardsTransform.AddCopy(_RewardItem, item => item.Setup(entry.reward, null, "", false, null));
    }

    public void OnClickJoinClub()
    {
        var manager = GetTopMostScreenManager();
        manager.OpenDialog<DialogClubSearch>(dialog => dialog.Set(() =>
        {
            var isIn = ClubDoor.Mine.UserHasValidClubData();
            manager.OpenScreen(isIn ? ClubsMyClub.SCREEN_NAME : "ScreenHome", true);
            if (isIn) RevSdkManager._apptracking?.LogEvent("ClubJoined");
        }));
        App.GameSoundManager.PlayUISelect();
    }

    public void OnClickCreateClub()
    {
        var manager = GetTopMostScreenManager();
        manager.OpenDialog<DialogClubSettings>(dialog => dialog.Set(new Club(), true, (_, _) =>
        {
            if (!ClubDoor.Mine.UserHasValidClubData())
            {
                manager.OpenScreen("ScreenHome", true);
                return;
            }
            var isBattle = App.Configuration.EventsList.IsEventActive(EventConfig.EventType.PRIME) && !GameActions.ClubActions.DoWeHaveRewardsToCollect();
            manager.OpenScreen(isBattle ? "ScreenEvent" : ClubsMyClub.SCREEN_NAME, false);
            RevSdkManager._apptracking?.LogEvent("ClubCreated");
        }));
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

/// <summary>Invitations, clubs with room, and clubs by name.</summary>
public sealed class DialogClubSearch : UIDialog_New
{
    const int AtOnce = 5;

    public Node _GroupSearchResults = null!, _ClearContent = null!, _Nothing = null!;
    public TextInput _InputSearchText = null!;
    public Label _SearchedStringText = null!;
    public ClubInviteContainer _ClubRow = null!;
    Action? _FinishedCallback;

    static AppManager App => AppManager.Instance;
    static UserData User => App.UserData;
    static List<string> Attributes => ["MiscClubData"];

    public void Set(Action? finishedCallback)
    {
        _FinishedCallback = finishedCallback;
        if (!ClubDoor.Mine.UserHasValidClubData()) DefaultSearch();
    }

    public void DefaultSearch()
    {
        _GroupSearchResults.RemoveAllChildCopies();
        GameActions.ClubActions.GetUserPendingClubInvitations(User, () =>
        {
            if (this == null) return;
            foreach (var invitation in ClubDoor.Mine.pendingClubInvitations) _GroupSearchResults.AddCopy(_ClubRow, row => row.Set(invitation, OnJoin, DefaultSearch));
            _InputSearchText.Text = _SearchedStringText.Text = "";
            _ClearContent.Active = false;
            AddRecommendedClubs();
        });
    }

    void AddRecommendedClubs()
    {
        if (GameActions.ClubActions.RecommendedClubs is { } held && GameActions.ClubActions.RecommendedClubsExpireDate >= TimeManager.Now()) Show(held);
        else GameActions.ClubActions.GetRecommendedClubs(AtOnce, Attributes, Show);
    }

    void Show(List<Club>? clubs)
    {
        if (this == null) return;
        foreach (var club in clubs ?? []) _GroupSearchResults.AddCopy(_ClubRow, row => row.Set(club, OnJoin));
        _Nothing.Active = _GroupSearchResults.Children.Count == 0;
    }

    public void OnClickSearch()
    {
        App.GameSoundManager.PlayUISelect();
        _GroupSearchResults.RemoveAllChildCopies();
        var name = _InputSearchText.Text;
        _ClearContent.Active = name != "";
        _SearchedStringText.Text = name;
        if (name == "") AddRecommendedClubs();
        else GameActions.ClubActions.SearchForClubs(name, AtOnce, Attributes, Show);
    }

    void OnJoin(ClubInvitation invitation) => GameActions.ClubActions.JoinClub(User, invitation, (result, hasUserEverBeenInAClub) =>
    {
        string name = invitation.clubToJoinName ?? "";
        if (result == ClubJoinResult.SUCCESS)
        {
            User.MiscUserData.LastKnownClubID = invitation.clubToJoinID;
            GameActions.StoreActions.SaveAttributes(["MiscUserData"], null);
            Say("CLUB JOINED", GetStringFormat("YOU ARE NOW A MEMBER OF {0}!", name), () => WelcomeGift(hasUserEverBeenInAClub));
        }
        else Say("JOIN FAILED", WhyNot(result, name), null);
        User.FireUpdateClubNameEvent();
    });

    static string WhyNot(ClubJoinResult result, string name) => result switch
    {
        ClubJoinResult.FAIL_MIN_PROGRESSION_RANK_NOT_MET =>
            GetString("You are not allowed to join a club at Rookie without being Invited. Advance to Novice to unlock all Club features including joining any public club"),
        ClubJoinResult.FAIL_MIN_ROSTER_RATING_NOT_MET => GetStringFormat("YOU DO NOT MEET THE AVERAGE STAR RATING REQUIREMENT TO JOIN CLUB {0}!", name),
        ClubJoinResult.FAIL_CLUB_IS_INVITE_ONLY => GetStringFormat("CLUB {0} IS INVITE ONLY!", name),
        ClubJoinResult.FAIL_CLUB_IS_FULL => GetStringFormat("CLUB {0} IS AT MAX CAPACITY!", name),
        ClubJoinResult.FAIL_CLUB_DOES_NOT_EXIST => GetStringFormat("CLUB {0} DOES NOT EXIST!", name),
        ClubJoinResult.FAIL_INVITATION_INVALID => GetStringFormat("CLUB {0} INVITATION IS INVALID!", name),
        ClubJoinResult.FAIL_USERDATA_INVALID => GetStringFormat("CLUB {0} NEEDS VALID DATA!", name),
        ClubJoinResult.FAIL_USER_ALREADY_BELONGS_TO_A_CLUB => GetStringFormat("CLUB {0} IS YOUR SECOND CLUB!", name),
        _ => ""
    };

    // What the screen before promised last.
    void WelcomeGift(bool hasUserEverBeenInAClub)
    {
        var offers = App.Configuration.ClubManagementConfig.joinClubRewards;
        if (!hasUserEverBeenInAClub)
        {
            var index = Math.Clamp(--User.MiscUserData.NextClubIncentiveDialogIndexToDisplay, 0, Math.Max(0, offers.Length - 1));
            if (offers.ElementAtOrDefault(index)?.ClubRewardBoxes.FirstOrDefault() is { } gift && App.RewardBoxDataList.getByID(gift.RewardBoxID) is { } box)
                GameActions.StoreActions.OpenRewardBox(GetTopMostScreenManager(), box, ["MiscUserData"], _ => { }, "CLUB CREATE", false, false, null);
        }
        OnClosePressed();
    }

    void Say(string header, string message, Action? then) =>
        GetTopMostScreenManager().OpenDialog<DialogGenericMessage>(dialog => dialog.SetupWithCallback(GetString(header), message, true, false, then));

    public void OnClosePressed()
    {
        _FinishedCallback?.Invoke();
        if (this != null) CloseSelf();
        App.GameSoundManager.PlayUIBack();
    }

    public override bool OnBackButtonPressed()
    {
        OnClosePressed();
        return true;
    }
}

/// <summary>A club that invites the player, or that he has found.</summary>
public sealed class ClubInviteContainer : Component
{
    public Label _TextClubName = null!, _TextPrivacy = null!, _TextDescription = null!, _TextMembers = null!, _TextWins = null!;
    public Button _JoinButton = null!, _IgnoreButton = null!;
    public Node? _InvitedMark;

    ClubInvitation _Invite = null!;
    Action<ClubInvitation>? _OnJoin;
    Action? _OnIgnoreCallback;

    public void Set(ClubInvitation invite, Action<ClubInvitation>? onJoin, Action? onIgnoreCallback)
    {
        (_Invite, _OnJoin, _OnIgnoreCallback) = (invite, onJoin, onIgnoreCallback);
        var isInvited = invite.generationType == ClubInvitation.InvitationGenerationType.USER;
        _IgnoreButton.SafeSetActive(isInvited);
        _InvitedMark.SafeSetActive(isInvited);
        (_TextClubName.Text, _TextDescription.Text) = (invite.clubToJoinName ?? "", invite.clubToJoinDescription ?? "");
        _TextPrivacy.Text = GetString(invite.clubToJoinVisibility.ToString());
        _TextMembers.Text = GetStringFormat("{0} / {1} Members", (int)invite.clubMemberCount, Club.OverallMemberLimit);
        _TextWins.Text = GetStringFormat("{0} Lifetime Club Event Wins", (int)invite.lifetimeClubWins);
    }

    public void Set(Club club, Action<ClubInvitation>? OnJoin) => Set(new ClubInvitation(ClubInvitation.InvitationGenerationType.SYSTEM, club.id ?? "", club.name, club.description, club.visibility,
        club.memberList.GetMemberCount(), club.MiscClubData?.GetLifetimeWins() ?? 0, AppManager.Instance.UserData.Name ?? ""), OnJoin, null);

    public void OnClickJoin(Button? me)
    {
        _OnJoin?.Invoke(_Invite);
        AppManager.Instance.GameSoundManager.PlayUISelect();
    }

    public void OnClickIgnore(Button? me)
    {
        AppManager.Instance.GameSoundManager.PlayUIBack();
        me.SafeSetInteractable(false);
        GameActions.ClubActions.RefuseInvitation(AppManager.Instance.UserData, _Invite, result =>
        {
            if (result == ClubRefuseInviteResult.SUCCESS) _OnIgnoreCallback?.Invoke();
            if (me != null) me.SafeSetInteractable(true);
        });
    }
}

/// <summary>A new club, or another face for the old one.</summary>
public sealed class DialogClubSettings : UIDialog_New
{
    public Label _TextTitle = null!, _TextNameError = null!, _DescTextNameError = null!;
    public TextInput _InputName = null!, _InputDescription = null!;
    public Toggle _PublicToggle = null!, _PrivateToggle = null!;
    public Button _OK = null!;

    Club _Club = null!;
    bool _CreateMode;
    Action<bool, bool>? _Callback;

    static AppManager App => AppManager.Instance;
    static UserData User => App.UserData;

    /// <param name="callback">Hears whether something has changed, and whether a reward has come.</param>
    public void Set(Club club, bool createMode, Action<bool, bool>? callback)
    {
        (_Club, _CreateMode, _Callback) = (club, createMode, callback);
        _TextTitle.Text = GetString(createMode ? "CREATE A CLUB:" : "CLUB SETTINGS:");
        _OK.Text = GetString(createMode ? "CREATE" : "SAVE");
        (_InputName.Text, _InputDescription.Text) = (club.name, club.description);
        (club.visibility == Club.ClubVisibility.PRIVATE ? _PrivateToggle : _PublicToggle).IsOn = true;
        Complain(_TextNameError, null);
        Complain(_DescTextNameError, null);
    }

    public void OnClickOK()
    {
        App.GameSoundManager.PlayUISelect();
        var (name, description) = (_InputName.Text.Trim(), _InputDescription.Text.Trim());
        var isGood = Complain(_TextNameError, WhatIsWrongWith(name));
        isGood = isGood && Complain(_DescTextNameError, App.HasNoBadWords(description.ToLowerInvariant(), true) ? null : "Description not valid, please try again.");
        if (!isGood) return;
        if (description == "") description = GetString("Join our club!");
        var visibility = _PrivateToggle.IsOn ? Club.ClubVisibility.PRIVATE : Club.ClubVisibility.PUBLIC;
        if (_CreateMode) GameActions.ClubActions.CreateClub(User, new(name, description, visibility), CreateClubCallback);
        else if (ClubDoor.Me is { } me) GameActions.ClubActions.UpdateClub(me, _Club, name, description, visibility, result =>
        {
            if (this == null || !Complain(_TextNameError, result == ClubUpdateResult.SUCCESS ? null : "Club edit failed!")) return;
            DoClose(true, true);
            User.FireUpdateClubNameEvent();
        });
    }

    internal static string? WhatIsWrongWith(string name) => name.Length is < 2 or > 16 ? "Name should be between 2 and 16 characters"
        : !App.HasNoBadWords(name.ToLowerInvariant(), true) ? "Name not valid, please try again."
        : !name.All(letter => char.IsAsciiLetterOrDigit(letter) || char.IsWhiteSpace(letter) || "$'\",.?:;!+-".Contains(letter)) ? "Name can only contain letters and numbers" : null;

    static bool Complain(Label place, string? text)
    {
        place.Node.Active = text != null;
        place.Text = GetString(text ?? "");
        return text == null;
    }

    void CreateClubCallback(ClubCreateResult result, bool hasUserEverBeenInAClub)
    {
        if (result == ClubCreateResult.SUCCESS)
        {
            User.FireUpdateClubNameEvent();
            User.MiscUserData.LastKnownClubRole = MemberRole.GM;
            GameActions.StoreActions.SaveAttributes(["MiscUserData"], null);
            DoClose(true, hasUserEverBeenInAClub);
            return;
        }
        if (this == null) return;
        Complain(_DescTextNameError, null);
        if (result == ClubCreateResult.FAIL_CLUB_NAME_IS_NOT_UNIQUE)
        {
            Complain(_TextNameError, "");
            _TextNameError.Text = GetStringFormat("'{0}' is not available. Try another instead.", _InputName.Text.Trim());
            return;
        }
        Complain(_TextNameError, result switch
        {
            ClubCreateResult.FAIL_MIN_PROGRESSION_RANK_NOT_MET => "You do not have the minimum rank required to create a club!",
            ClubCreateResult.FAIL_USER_ALREADY_BELONGS_TO_A_CLUB => "You can't create a club if you're already in one!",
            _ => "Club creation failed!"
        });
    }

    // The first club of one's own is worth a present.
    void DoClose(bool refresh, bool hasUserEverBeenInAClub)
    {
        App.GameSoundManager.PlayUIBack();
        if (this != null) CloseSelf();
        if (!hasUserEverBeenInAClub && !User.MiscUserData.HasUserEverCollectedJoinANewClubReward
            && App.RewardBoxDataList.getByID(App.Configuration.ClubManagementConfig.CreateClubReward?.RewardBoxID) is { } box)
        {
            User.MiscUserData.HasUserEverCollectedJoinANewClubReward = true;
            GameActions.AwardActions.AwardRewardWithSave(box, () => _Callback?.Invoke(true, true), ["MiscUserData"], "JoinClubReward");
        }
        _Callback?.Invoke(refresh, false);
    }

    public void OnClickCancel() => DoClose(false, true);

    public override bool OnBackButtonPressed()
    {
        OnClickCancel();
        return true;
    }
}

/// <summary>Sends an invitation to a nickname.</summary>
public sealed class DialogClubSendInvite : FEDialog
{
    public TextInput _InputNickname = null!;

    public void OnClickSend(Button? button)
    {
        var nickname = _InputNickname.Text.Trim();
        if (nickname == "") return;
        button.SafeSetInteractable(false);
        AppManager.Instance.GameSoundManager.PlayUISelect();
        GameActions.ClubActions.SendInvitation(AppManager.Instance.UserData, nickname, result =>
        {
            if (this == null) return;
            var manager = GetTopMostScreenManager();
            CloseSelf();
            manager.OpenDialog<DialogGenericMessage>(dialog => dialog.Setup(GetString(result == ClubSendInviteResult.SUCCESS ? "INVITE SENT" : "INVITE FAILED"), MessageFor(result) is { } text ? GetStringFormat(text, nickname) : ""));
        });
    }

    static string? MessageFor(ClubSendInviteResult result) => result switch
    {
        ClubSendInviteResult.SUCCESS => "{0} HAS BEEN INVITED TO THE CLUB!",
        ClubSendInviteResult.FAIL_USERDATA_INVALID or ClubSendInviteResult.FAIL_RECIPIENT_DOES_NOT_EXIST => "{0} DOES NOT EXIST!",
        ClubSendInviteResult.FAIL_USERDATA_CLUB_INVALID => "{0} CANNOT BE INVITED TO THE CLUB!",
        ClubSendInviteResult.FAIL_RECIPIENT_AT_MAX_PENDING_INVITES => "{0} HAS TOO MANY CLUB INVITATIONS ALREADY!",
        ClubSendInviteResult.FAIL_RECIPIENT_ALREADY_IN_A_CLUB => "{0} IS ALREADY IN A CLUB!",
        _ => null
    };

    public void OnClickCancel()
    {
        CloseSelf();
        AppManager.Instance.GameSoundManager.PlayUIBack();
    }

    public override bool OnBackButtonPressed()
    {
        OnClickCancel();
        return true;
    }
}

/// <summary>What a first club would bring.</summary>
public sealed class DialogClubIncentive : FEDialog
{
    const int First = 3, Second = 4;

    public Node _Section1 = null!, _Section2 = null!;
    public RewardItem _RewardItem = null!;
    Action? _Callback;

    /// <param name="setAsFirst">Puts it below what opened at the same moment.</param>
    public void Set(List<RewardBox.RewardWithMinMax> rewards, bool setAsFirst, Action? callback, bool fromClub)
    {
        _Callback = callback;
        Add(_Section1, rewards.Take(First));
        if (!fromClub) Add(_Section2, rewards.Skip(First).Take(Second));
        if (setAsFirst) Node.ToBack();

        void Add(Node section, IEnumerable<RewardBox.RewardWithMinMax> entries)
        {
            foreach (var entry in entries) section.AddCopy(_RewardItem, item => item.Setup(entry.reward, null, "", false, null));
        }
    }

    public void OnClickOK()
    {
        AppManager.Instance.GameSoundManager.PlayUISelect();
        _Callback?.Invoke();
        CloseSelf();
    }

    public void OnClickClose()
    {
        AppManager.Instance.GameSoundManager.PlayUIBack();
        CloseSelf();
    }

    public override bool OnBackButtonPressed()
    {
        OnClickClose();
        return true;
    }
}

/// <summary>Who has given the club the most.</summary>
public sealed class DialogLoyaltyRankings : UIDialog_New
{
    const int TopWithoutMe = 2;

    public Node RankingsTable = null!;
    public LeaderboardItem _LoyaltyRankingItem = null!;

    public void Setup()
    {
        if (ClubDoor.Mine.UserHasValidClubData()) GameActions.ClubActions.GetLoyaltyLeaderboard(DoFillRankings);
    }

    public void DoFillRankings(GameServer.EventLeaderboardGetResponse? reply)
    {
        if (this == null || reply == null) return;
        RankingsTable.RemoveAllChildCopies();
        var id = AppManager.Instance.UserData.ID;
        var (top, around) = (reply.Top ?? [], reply.AroundMe ?? []);
        var position = reply.Me?.Position ?? -1;
        var isOutside = !top.Exists(entry => entry.UserId == id) && position != -1;
        foreach (var entry in isOutside ? top.Take(TopWithoutMe) : top) Add(entry, 0);
        if (!isOutside) return;
        // Those around are numbered among themselves.
        var offset = position - (around.Find(entry => entry.UserId == id)?.Position ?? -1);
        foreach (var entry in around) Add(entry, offset);

        void Add(GameServer.LeaderboardEntry entry, long rankOffset) =>
            RankingsTable.AddCopy(_LoyaltyRankingItem, row => row.Set($"#{entry.Position + rankOffset}", entry.Nickname ?? "", entry.Points.ToString(), entry.UserId == id));
    }

    public void CloseAction()
    {
        AppManager.Instance.GameSoundManager.PlayUIBack();
        CloseSelf();
    }

    public override bool OnBackButtonPressed()
    {
        CloseAction();
        return true;
    }
}

/// <summary>A place in a table of clubs or members.</summary>
public sealed class LeaderboardItem : Component
{
    public Label _TextRank = null!, _TextName = null!, _TextScore = null!;
    public Portrait? _Face;

    public void Set(string rank, string name, string score, bool isMine)
    {
        (_TextRank.Text, _TextName.Text) = (rank, name);
        _TextScore.Text = long.TryParse(score, out var points) ? points.ToString("N0") : score;
        Node.Get<Box>()?.Set("you", isMine);
        if (_Face != null) FaceOf.Show(_Face, name);
    }
}
