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

    /// <summary>The right that it takes to put out a member of this role; none is enough for the leader.</summary>
    public static MemberAction? ActionToKick(MemberRole role) => role switch
    {
        MemberRole.Member => MemberAction.KickMember,
        MemberRole.AssistantGM => MemberAction.KickAssistantGM,
        _ => null,
    };

    /// <summary>The right that it takes to give a member another role; none is enough to take the leader's.</summary>
    public static MemberAction? ActionToChange(MemberRole from, MemberRole to) => (from, to) switch
    {
        (MemberRole.Member, MemberRole.AssistantGM) => MemberAction.PromoteMemberToAssistantGM,
        (MemberRole.Member, MemberRole.GM) => MemberAction.PromoteMemberToGM,
        (MemberRole.AssistantGM, MemberRole.Member) => MemberAction.DemoteAssistantGMToMember,
        (MemberRole.AssistantGM, MemberRole.GM) => MemberAction.PromoteAssistantGMToGM,
        _ => null,
    };

    public static string ToString(MemberRole role) => role switch
    {
        MemberRole.Member => "Member",
        MemberRole.AssistantGM => "Assistant",
        MemberRole.GM => "Leader",
        _ => "Invalid",
    };
}
