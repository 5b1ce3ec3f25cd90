namespace Korvanta.Modes.Battles;

public partial class UserTowerBattleData
{
    public List<SecureString> GetLockedOutSuperstarIDsForNewLevel() => LockedOutSuperstarIDs;

    public bool UnlockSuperstarFromLockedList(string superstarID, Action? callback)
    {
        var at = LockedOutSuperstarIDs.FindIndex(locked => (string?)locked == superstarID);
        if (at < 0) return false;
        LockedOutSuperstarIDs.RemoveAt(at);
        Save(callback);
        return true;
    }
}
