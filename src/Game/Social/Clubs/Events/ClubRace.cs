namespace Korvanta.Social;

/// <summary>Three clubs on their way: the leaders, or the player's own club behind the first and the one that it is chasing.</summary>
public sealed class ClubRace : Component
{
    const int Runners = 3;

    public ClubRaceRow _Row = null!;

    public void Set(ClubGetLeaderboardResponse standings)
    {
        var (top, own) = (standings.ClubTop ?? [], standings.ClubMe);
        var shown = own is { Points: > 0, Position: > Runners }
            ? [.. top.Take(1), .. (standings.ClubAroundMe ?? []).Where(club => club.Position == own.Position - 1), own]
            : top.Take(Runners).ToList();
        foreach (var club in shown) Node.AddChildFromTemplate(_Row, row => row.Set(club, shown[0].Points, club.ClubId == own?.ClubId));
    }
}
