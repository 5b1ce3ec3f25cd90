namespace Korvanta.Challenges;

public partial class LeaderboardLevels
{
    public string? GetLevelForUser(int topFinishes) =>
        (Levels.Find(level => level.MinTopFinishes <= topFinishes && topFinishes <= level.MaxTopFinishes) ?? Levels.FirstOrDefault())?.id;
}
