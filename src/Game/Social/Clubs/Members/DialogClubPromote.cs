using Korvanta.ClubFramework;

namespace Korvanta.Social;

/// <summary>Raises a member by one role.</summary>
public sealed class DialogClubPromote : ClubMemberDialog
{
    public void OnClickPromote(Button? button) => ChangeRole(button, MemberRoleUtil.RankAbove(_Member.role), "PROMOTED", "{0} HAS BEEN PROMOTED TO {1}!");
}
