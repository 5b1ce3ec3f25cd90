using Korvanta.ClubFramework;
using static Korvanta.Tevlin.Localization;

namespace Korvanta.Social;

/// <summary>Asks once more before something is done to a member.</summary>
public abstract class ClubMemberDialog : FEDialog
{
    public ClubMemberContainerItem _ChildMemberContainer = null!;
    public ClubMemberContainerItem? _ChildMemberContainerB;
    public Button _Confirm = null!;

    protected ClubMember _Member = null!;
    Action? _Callback, _CallbackCancel;

    protected static AppManager App => AppManager.Instance;

    /// <summary>The question, and the word on the button.</summary>
    protected abstract (string Title, string Word) Texts { get; }

    public void Setup(ClubMember member, Action? callback, Action? callbackCancel)
    {
        (_Member, _Callback, _CallbackCancel) = (member, callback, callbackCancel);
        SetTitle(Texts.Title);
        _Confirm.Text = GetString(Texts.Word);
        _ChildMemberContainer.Set(this, member, null, null);
    }

    public void OnClickConfirm(Button? button)
    {
        button.SafeSetInteractable(false);
        App.GameSoundManager.PlayUISelect();
        Do();
    }

    protected abstract void Do();

    /// <param name="header">Nothing when it was refused.</param>
    protected void Finish(string? header, string message)
    {
        if (header != null) GetTopMostScreenManager().OpenDialog<DialogGenericMessage>(dialog => dialog.Setup(GetString(header), message, true, false));
        _Callback?.Invoke();
        if (this != null) CloseSelf();
    }

    public void OnClickCancel()
    {
        _CallbackCancel?.Invoke();
        App.GameSoundManager.PlayUIBack();
        CloseSelf();
    }

    public override bool OnBackButtonPressed()
    {
        OnClickCancel();
        return true;
    }

    protected void ChangeRole(ClubMember by, MemberRole role, string header, string message) =>
        GameActions.ClubActions.EditMembersRole(by, _Member, role, ClubDoor.Mine.club, result => Finish(result == ClubEditMemberRoleResult.SUCCESS ? header : null, message));
}

public sealed class DialogClubPromote : ClubMemberDialog
{
    protected override (string, string) Texts => ("PROMOTE THIS MEMBER?", "PROMOTE");

    protected override void Do()
    {
        if (ClubDoor.Me is not { } me) return;
        var role = MemberRoleUtil.RankAbove(_Member.role);
        ChangeRole(me, role, "PROMOTED", GetStringFormat("{0} HAS BEEN PROMOTED TO {1}!", _Member.userName ?? "", GetString(MemberRoleUtil.ToString(role).ToUpperInvariant())));
    }
}

public sealed class DialogClubDemote : ClubMemberDialog
{
    protected override (string, string) Texts => ("DEMOTE THIS MEMBER?", "DEMOTE");

    protected override void Do()
    {
        if (ClubDoor.Me is not { } me) return;
        var role = MemberRoleUtil.RankBelow(_Member.role);
        ChangeRole(me, role, "DEMOTED", GetStringFormat("{0} HAS BEEN DEMOTED TO {1}!", _Member.userName ?? "", GetString(MemberRoleUtil.ToString(role).ToUpperInvariant())));
    }
}

public sealed class DialogClubKick : ClubMemberDialog
{
    protected override (string, string) Texts => ("KICK THIS MEMBER?", "KICK");

    protected override void Do()
    {
        if (ClubDoor.Me is { } me) GameActions.ClubActions.KickMemberFromClub(me, _Member, ClubDoor.Mine.club, result =>
            Finish(result == ClubKickMemberResult.SUCCESS ? "KICKED" : null, GetStringFormat("{0} HAS BEEN KICKED FROM THE CLUB!", _Member.userName ?? "")));
    }
}

/// <summary>The leader steps down for another one.</summary>
public sealed class DialogClubSwapConfirm : ClubMemberDialog
{
    ClubMember _MemberA = null!;

    protected override (string, string) Texts => ("HAND OVER THE CLUB?", "HAND OVER");

    public void Setup(ClubMember memberA, ClubMember memberB, Action? callback, Action? callbackCancel)
    {
        _MemberA = memberA;
        Setup(memberB, callback, callbackCancel);
        if (_ChildMemberContainerB == null) return;
        _ChildMemberContainerB.Node.Active = true;
        _ChildMemberContainerB.Set(this, memberA, null, null);
    }

    protected override void Do() => ChangeRole(_MemberA, MemberRole.GM, "SWAPPED", GetStringFormat("{0} IS NOW THE LEADER!", _Member.userName ?? ""));
}

public sealed class DialogClubLeave : FEDialog
{
    public Label _Words = null!;
    Action? _Callback;

    public void Setup(Club club, Action? callback)
    {
        _Callback = callback;
        _Words.Text = GetStringFormat("{0} will have to carry on without you.", club.name);
    }

    public void OnClickLeave(Button? button)
    {
        if (ClubDoor.Me is not { } me) return;
        button.SafeSetInteractable(false);
        AppManager.Instance.GameSoundManager.PlayUISelect();
        GameActions.ClubActions.LeaveClub(me, ClubDoor.Mine.club, _ =>
        {
            _Callback?.Invoke();
            if (this != null) CloseSelf();
            AppManager.Instance.UserData.FireUpdateClubNameEvent();
        });
    }

    public void OnClickCancel()
    {
        AppManager.Instance.GameSoundManager.PlayUIBack();
        CloseSelf();
    }

    public override bool OnBackButtonPressed()
    {
        OnClickCancel();
        return true;
    }
}

/// <summary>A leader can't leave the others alone: one of them takes over first.</summary>
public sealed class DialogClubMustChooseLeader : FEDialog
{
    public ClubMemberContainerItem _MemberInfoTemplate = null!;
    public Node _GroupMembers = null!;
    public Button _ButtonSwap = null!;
    ClubMemberContainerItem? _selectedMember;
    Action? _Callback;

    public void Setup(Club club, Action? callback)
    {
        _Callback = callback;
        _ButtonSwap.Interactable = false;
        foreach (var member in club.memberList.MemberList.Where(member => member.userId != AppManager.Instance.UserData.ID).OrderByDescending(member => (long)member.clubPoints))
            _GroupMembers.AddCopy(_MemberInfoTemplate, row => row.Set(this, member, Select, null));
    }

    void Select(ClubMemberContainerItem row)
    {
        if (_selectedMember != null) _selectedMember.AdjustHighlight(false);
        _selectedMember = _selectedMember == row ? null : row;
        if (_selectedMember != null) _selectedMember.AdjustHighlight(true);
        _ButtonSwap.Interactable = _selectedMember != null;
    }

    public void OnClickSwap()
    {
        if (_selectedMember == null || ClubDoor.Me is not { } me) return;
        var heir = _selectedMember.ClubMember();
        GetTopMostScreenManager().OpenDialog<DialogClubSwapConfirm>(dialog => dialog.Setup(me, heir, _Callback, null));
        AppManager.Instance.GameSoundManager.PlayUISelect();
        CloseSelf();
    }

    public void OnClickCancel()
    {
        AppManager.Instance.GameSoundManager.PlayUIBack();
        CloseSelf();
    }

    public override bool OnBackButtonPressed()
    {
        OnClickCancel();
        return true;
    }
}
