using Korvanta.ClubFramework;

namespace Korvanta.Social;

/// <summary>Lowers a member by one role.</summary>
public sealed class DialogClubDemote : ClubMemberDialog
{
    public void OnClickDemote(Button? button) => ChangeRole(button, MemberRoleUtil.RankBelow(_Member.role), "DEMOTED", "{0} HAS BEEN DEMOTED TO {1}!");
}
