using System.Xml.Serialization;

namespace Korvanta.ClubFramework;

public enum MemberAction
{
    DeleteClub,
    LeaveClub,
    KickMember,
    KickAssistantGM,
    PromoteMemberToAssistantGM,
    PromoteMemberToGM,
    PromoteAssistantGMToGM,
    DemoteAssistantGMToMember,
    EditClubName,
    EditClubDescription,
    EditClubVisibility,
}

/// <summary>What a role may do.</summary>
public partial class RoleActions : Serializable<RoleActions>
{
    public RoleActions() { }

    public RoleActions(MemberRole role, MemberAction[] actions)
    {
        memberRole = role;
        memberActions = actions;
    }

    [XmlAttribute("MemberRole")] public MemberRole memberRole { get; set; }
    [XmlElement("MemberAction")] public MemberAction[] memberActions { get; set => field = value ?? []; } = [];

    public bool HasMemberAction(MemberAction memberAction) => memberActions.Contains(memberAction);
}

public static class MemberRoleUtil
{
    public static MemberRole RankAbove(MemberRole role) => role == MemberRole.Member ? MemberRole.AssistantGM : MemberRole.GM;

    public static MemberRole RankBelow(MemberRole role) => role == MemberRole.GM ? MemberRole.AssistantGM : MemberRole.Member;

    public static string ToString(MemberRole role) => role switch
    {
        MemberRole.Member => "Member",
        MemberRole.AssistantGM => "Assistant",
        MemberRole.GM => "Leader",
        _ => "Invalid",
    };
}
