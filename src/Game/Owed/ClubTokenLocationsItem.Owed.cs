namespace Korvanta.Social;

public sealed partial class ClubTokenLocationsItem
{
    public void ToDrafts() => Open("MMStore", "StorePlayers");
    public void ToPlayerEvolution() => Open("MMTeam", "TeamImprove");
    public void ToTeamUpgrades() => Open("MMStore", "StoreUpgrades");
}
