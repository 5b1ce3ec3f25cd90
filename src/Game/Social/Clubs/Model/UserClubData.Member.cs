using Korvanta.ClubFramework;

namespace Korvanta.Social;

// The player's own record in his club.
public partial class UserClubData
{
    public void AddClubPoints(long valueToBeAddedToClubPoints, bool saveDataToServer, Action<bool>? callback, bool saveHeadless) =>
        Change(member => member.clubPoints = (long)member.clubPoints + valueToBeAddedToClubPoints, saveDataToServer, callback, saveHeadless);

    public void AddLifetimeLoyaltyPoints(long valueToBeAdded, bool saveDataToServer, Action<bool>? callback, bool saveHeadless) =>
        Change(member => member.lifetimeLoyaltyPoints = (long)member.lifetimeLoyaltyPoints + valueToBeAdded, saveDataToServer, callback, saveHeadless);

    public void UpdateClubMemberActiveTime(bool saveDataToServer, Action<bool>? callback, bool saveHeadless) =>
        Change(member => member.updatedAt = TimeManager.Now(), saveDataToServer, callback, saveHeadless);

    public void SetClubMemberJoinDate(DateTime joinDate, bool saveDataToServer, Action<bool>? callback, bool saveHeadless) =>
        Change(member => member.joinDate = joinDate, saveDataToServer, callback, saveHeadless);

    public bool CanJoinNewClubCheckIfUserBelongsToClub() => !Club.IsUserAMemberOfClub(Me.ID ?? "", club);
    public bool CanUserCreateClubInvitation() => !string.IsNullOrEmpty(club?.id) && !club.MemberLimitReached();

    void Change(Action<ClubMember> change, bool save, Action<bool>? callback, bool isQuiet)
    {
        if (string.IsNullOrEmpty(club?.id)) return;
        if (OwnMember is { } member) change(member);
        if (save) GameActions.ClubActions.SaveUserClubMemberAttribute(Me, isQuiet, callback);
    }
}
