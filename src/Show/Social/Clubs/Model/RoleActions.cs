using System.Xml.Serialization;

namespace Korvanta.ClubFramework;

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
