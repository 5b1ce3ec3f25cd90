namespace Korvanta.Superstars;

public partial class LockedPlayers
{
    /// <summary>Drops the ids of superstars that the player doesn't have.</summary>
    public bool ClearInvalidPlayers() => PlayerIds.RemoveAll(id => !GameContext.Current.UserData.IsPlayerOwned(id)) > 0;
}
