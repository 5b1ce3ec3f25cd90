namespace Korvanta.Challenges;

public partial class Wheelhouse
{
    public bool IsPlayerInRestrictionList(string? playerID) => GetPlayerIDs()?.Contains(playerID) ?? false;
}
