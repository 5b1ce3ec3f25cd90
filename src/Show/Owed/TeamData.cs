namespace Korvanta.Match.Sim;

public partial class TeamData
{
    public void SetRosterPlayerToGameWrestler(RosterPlayer player, int iDesiredStars, int iOverallRating, bool bFirstWrestlerForThisTeam) =>
        AddGameWrestler(new GameWrestler(player), bFirstWrestlerForThisTeam);

    public void SetRosterPlayerToGameWrestlerPartner(RosterPlayer player, int iDesiredStars, int iOverallRating) =>
        AddGameWrestlerPartner(new GameWrestler(player));

    public void AddNewModifierToList(Modifier m)
    {
        m.InGameLength = m.LengthProxy;
        ActiveModifiers.Add(m);
    }

    public void ProgressActiveModifiers()
    {
        foreach (var modifier in ActiveModifiers) modifier.InGameLength--;
        ActiveModifiers.RemoveAll(modifier => modifier.InGameLength < 1);
    }
}
