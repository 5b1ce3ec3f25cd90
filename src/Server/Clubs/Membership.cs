using Korvanta.ClubFramework;

namespace Korvanta.Server.Clubs;

/// <summary>A player's place in a club.</summary>
public sealed record Membership(string UserId, string ClubId, MemberRole Role);
