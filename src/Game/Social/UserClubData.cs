using System.Xml.Serialization;

namespace Korvanta.Social;

/// <summary>The signed-in user's tie to clubs: the club's id from the server, the club once read, and open invitations.</summary>
public partial class UserClubData : Persistence.IUserClubData
{
    /// <summary>The club id of a user who was removed from a club.</summary>
    public const string USER_KICKED_FROM_CLUB_FLAG = "-1";

    public string clubId { get; private set; } = "";
    public bool needsClubUpdate { get; set; } = true;
    public ClubFramework.Club club { get; private set; } = new();
    public List<ClubFramework.ClubInvitation> pendingClubInvitations { get; } = [];

    static UserData Me => AppManager.Instance.UserData;

    ClubFramework.ClubMember? OwnMember => club?.memberList.GetMember(Me.ID ?? "");

    /// <summary>The role in the held club; Member for whoever is in none.</summary>
    public ClubFramework.MemberRole MemberRole => OwnMember?.role ?? ClubFramework.MemberRole.Member;

    /// <summary>Whether the player is in a club.</summary>
    public bool UserHasValidClubData() => clubId is not ("" or USER_KICKED_FROM_CLUB_FLAG);

    public void FromServer(GameServer.User user) => clubId = user.ClubId ?? "";

    public GameServer.User ToServer() => new() { ClubId = clubId };

    public void FromServerSetUserClub(ClubFramework.Club userClub) => club = userClub;

    public void FromServerClubInvites(List<GameServer.Club>? clubs)
    {
        pendingClubInvitations.Clear();
        foreach (var invited in clubs ?? [])
        {
            if (invited is null)
                continue;
            pendingClubInvitations.Add(new(
                ClubFramework.ClubInvitation.InvitationGenerationType.USER, invited.ClubId ?? "", invited.DisplayName ?? "",
                invited.Description ?? "", ClubFramework.Club.FromName<ClubFramework.Club.ClubVisibility>(invited.Visibility),
                invited.NumberOfUsers, 0, Me.Name ?? ""));
            if (pendingClubInvitations.Count >= AppManager.Instance.Configuration.ClubManagementConfig.pendingInviteLimitProxy)
                break;
        }
    }

    public string GetMemberAttributeData() => OwnMember?.ToXML() ?? "";

    public string GetMemberRole() => MemberRole.ToString();
}

/// <summary>The user's progress in the current club event. The properties track changes; reading the XML does not.</summary>
public partial class UserClubEventData : Serializable<UserClubEventData>, IManagedData
{
    [XmlAttribute("EventID")] public string? Internal_EventID;
    [XmlAttribute("Score")] public long Internal_Score;
    [XmlIgnore] public SecureInt? Internal_Wins;
    [XmlAttribute("Wins")]
    public int Internal_WinsProxy { get => Internal_Wins; set => Internal_Wins = new SecureInt(value) { Description = "UserClubEventData.Internal_Wins" }; }
    [XmlAttribute("WinStreak")] public int Internal_WinStreak;
    [XmlAttribute("TotalGamesPlayed")] public int Internal_TotalGamesPlayed;
    [XmlAttribute("NumberOfRemainingStreakLossForgives")] public int Internal_NumberOfRemainingStreakLossForgives;

    // Each mode counts for the event named beside its counters.
    public SecureString? PvPEventID { get; set; }
    public SecureInt? PvPWins { get; set; }
    public SecureInt? PvPScore { get; set; }
    public SecureString? TowerEventID { get; set; }
    public SecureInt? TowerLevelWins { get; set; }
    public SecureInt? TowerScore { get; set; }
    public SecureString? DailyCyclicalEventID { get; set; }
    public SecureInt? DailyCyclicalWins { get; set; }
    public SecureInt? DailyCyclicalScore { get; set; }
    public SecureString? LimitedTimeEventID { get; set; }
    public SecureInt? LimitedTimeWins { get; set; }
    public SecureInt? LimitedTimeScore { get; set; }

    [XmlIgnore] public ManagedData Managed { get; } = new();

    [XmlIgnore] public string? EventID { get => Internal_EventID; set => Managed.Set(ref Internal_EventID, value); }
    [XmlIgnore] public long Score { get => Internal_Score; set => Managed.Set(ref Internal_Score, value); }
    [XmlIgnore] public SecureInt? Wins { get => Internal_Wins; set => Managed.Set(ref Internal_Wins, value); }
    [XmlIgnore] public int WinStreak { get => Internal_WinStreak; set => Managed.Set(ref Internal_WinStreak, value); }
    [XmlIgnore] public int TotalGamesPlayed { get => Internal_TotalGamesPlayed; set => Managed.Set(ref Internal_TotalGamesPlayed, value); }
    [XmlIgnore]
    public int NumberOfRemainingStreakLossForgives
    {
        get => Internal_NumberOfRemainingStreakLossForgives;
        set => Managed.Set(ref Internal_NumberOfRemainingStreakLossForgives, value);
    }

    /// <summary>The player's points in this event, whichever kind of match has earned them.</summary>
    public long ScoreIn(string? eventId) =>
        eventId == null ? 0
        : eventId == EventID ? Score
        : eventId == PvPEventID ? (int)PvPScore
        : eventId == TowerEventID ? (int)TowerScore
        : eventId == DailyCyclicalEventID ? (int)DailyCyclicalScore
        : eventId == LimitedTimeEventID ? (int)LimitedTimeScore
        : 0;

    public bool IsDirty() => Managed.IsDirty();

    public void ClearDirty() => Managed.SetDirty(false);

    public void Reset()
    {
        Wins = 0;
        WinStreak = 0;
        TotalGamesPlayed = 0;
        Score = 0;
        NumberOfRemainingStreakLossForgives = 0;
        EventID = "";
    }
}
