namespace Korvanta.ClubFramework;

public enum MemberRole
{
    Member,
    AssistantGM,
    GM,
}
