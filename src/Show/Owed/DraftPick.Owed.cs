namespace Korvanta.Economy.Rewards;

public partial class DraftPick
{
    public bool IsPlayersTeamInRealLifeRestrictionList(string team_name) =>
        string.IsNullOrEmpty(RealLifeTeamPlayerRestriction) || ((string)RealLifeTeamPlayerRestriction).Split(',').Contains(team_name);

    /// <summary>Users have no favourite team, so a pick for some teams suits nobody.</summary>
    public bool DoesPickAllowForUsersFavoriteTeam() => string.IsNullOrEmpty(TeamFilter);

    public bool IsPremium => Premium;
}
