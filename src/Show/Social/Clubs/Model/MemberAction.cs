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
