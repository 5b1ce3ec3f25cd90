using System.Xml.Serialization;

namespace Korvanta.ClubFramework;

/// <summary>A member of a club. Only points and dates are in the XML; the server keeps id, name and role beside it.</summary>
public partial class ClubMember : Serializable<ClubMember>
{
    private readonly SecureString? _UserID;
    private readonly SecureString? _UserName;
    private readonly MemberRole _Role;

    public ClubMember() { }

    public ClubMember(string userId, string userName, MemberRole role)
    {
        _UserID = userId;
        _UserName = userName;
        _Role = role;
        clubPoints = 0;
        lifetimeLoyaltyPoints = 0;
    }

    public ClubMember(string userId, string userName, MemberRole role, string? memberAttributeData) : this(userId, userName, role)
    {
        if (!string.IsNullOrEmpty(memberAttributeData))
            SetMemberAttributeData(memberAttributeData);
    }

    [XmlIgnore] public string? userId => _UserID;
    [XmlIgnore] public SecureString? userName => _UserName;
    [XmlIgnore] public MemberRole role => _Role;

    public SecureLong? clubPoints { get; set; }
    public SecureLong? lifetimeLoyaltyPoints { get; set; }
    public DateTime updatedAt { get; set; }
    public DateTime joinDate { get; set; }

    public void SetMemberAttributeData(string memberData)
    {
        var stored = FromXML(memberData);
        clubPoints = stored.clubPoints;
        lifetimeLoyaltyPoints = stored.lifetimeLoyaltyPoints;
        updatedAt = stored.updatedAt;
        joinDate = stored.joinDate;
    }
}

/// <summary>The members in the server's order.</summary>
public partial class ClubMemberList(List<ClubMember> memberList)
{
    public List<ClubMember> MemberList { get; } = memberList;

    public ClubMember? GetMember(string userId) => MemberList.Find(member => member.userId == userId);

    public bool DoesUserExist(string userId) => GetMember(userId) is not null;

    public bool DoesMemberExist(ClubMember clubMember) => MemberList.Contains(clubMember);

    public bool AddMember(ClubMember member)
    {
        if (IsFull())
            return false;
        MemberList.Add(member);
        return true;
    }

    public bool RemoveMember(ClubMember member) => MemberList.Remove(member);

    /// <summary>The most first; equals keep their order.</summary>
    public void SortByPoints()
    {
        var sorted = MemberList.OrderByDescending(member => (long)member.clubPoints).ToList();
        MemberList.Clear();
        MemberList.AddRange(sorted);
    }

    public int GetMemberCount() => MemberList.Count;

    public bool IsFull() => MemberList.Count >= Club.OverallMemberLimit;

    public ClubMember? GetClubOwner() => MemberList.Find(member => member.role == MemberRole.GM);

    public List<string> GetUserIdsOfMembers() => [.. MemberList.Select(member => member.userId ?? "").Distinct()];
}
