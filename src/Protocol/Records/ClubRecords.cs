namespace Korvanta.GameServer;

public sealed class Club
{
    /// <summary>Visibility is "PUBLIC" or "PRIVATE".</summary>
    public string? ClubId, DisplayName, Description, Visibility, SearchName;
    public int Version;
    public bool IsPublic;
    public int NumberOfUsers, UserLimit, Popularity;
    public bool ClubFull;
    public long CreatedAt, UpdatedAt;
}

public sealed class ClubAttribute
{
    public string? ClubId { get; set; }
    public string? AttributeName { get; set; }
    public string? AttributeValue { get; set; }
}

public sealed class ClubMember
{
    /// <summary>Role is "Member", "AssistantGM" or "GM"; ClubMemberData the member's own record as XML.</summary>
    public string? ClubId, UserId, Nickname, Role, ClubMemberData;
}

public sealed class ClubWithAttributes
{
    public Club? Club;
    public List<ClubAttribute>? ClubAttributes;
}
