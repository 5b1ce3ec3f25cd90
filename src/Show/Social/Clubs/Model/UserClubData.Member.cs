using Korvanta.ClubFramework;

namespace Korvanta.Social;

// The player's own record in his club.
public partial class UserClubData
{
    public bool CanJoinNewClubCheckIfUserBelongsToClub() => !Club.IsUserAMemberOfClub(Me.ID ?? "", club);
    public bool CanUserCreateClubInvitation() => !string.IsNullOrEmpty(club?.id) && !club.MemberLimitReached();
}
