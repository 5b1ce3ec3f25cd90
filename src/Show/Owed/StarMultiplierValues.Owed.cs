namespace Korvanta.Superstars;

public partial class StarMultiplierValues
{
    public float getMultiplierForPlayerAtGivenStarLevel(string? playerID, int stars) =>
        MultiplierOf(GameContext.Current.PlayerDataList.getByID(playerID), stars);

    public float getMultiplierForRosterPlayerAtCurrentStars(RosterPlayer rosterPlayer) =>
        MultiplierOf(rosterPlayer.PlayerData(), rosterPlayer.StarsProxy);
}
