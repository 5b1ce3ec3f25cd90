namespace Korvanta.ClubFramework;

public partial class ClubMemberList
{
    public ClubMember? GetClubOwner() => MemberList.Find(member => member.role == MemberRole.GM);
    public List<string> GetUserIdsOfMembers() => [.. MemberList.Select(member => member.userId ?? "").Distinct()];
}
