namespace Korvanta.Modes.Battles;

/// <summary>The three men and two women with whom somebody would do best, the men first.</summary>
sealed record StrongestFive(RosterPlayer[] Players, int Rating)
{
    /// <summary>Null for who can't field five. Of equals, whoever came first into the roster goes first.</summary>
    public static StrongestFive? Of(RosterData? roster, Func<RosterPlayer, int>? rate = null)
    {
        rate ??= static player => player.CurrentOverallRating(null, null);
        List<(RosterPlayer Player, int Rating)> rated = [.. (roster?.UnlockedPlayers ?? []).OfType<RosterPlayer>().Select(player => (player, rate(player)))];
        (RosterPlayer Player, int Rating)[] best = [.. Best(EPlayerType.Superstar, 3), .. Best(EPlayerType.WomanStar, 2)];
        return best.Length < 5 ? null : new([.. best.Select(one => one.Player)], best.Sum(one => one.Rating));

        IEnumerable<(RosterPlayer Player, int Rating)> Best(EPlayerType type, int count) =>
            rated.Where(one => one.Rating > 0 && one.Player.PlayerData()?.PlayerType == type).OrderByDescending(one => one.Rating).Take(count);
    }

    public PvPTeamData AsTeamOf(UserData user) =>
        new(user.ID, user.Name, user.ClubName, Players[0], Players[1], Players[2], Players[3], Players[4], null, null, null);
}
