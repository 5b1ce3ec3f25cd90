namespace Korvanta.Superstars.Team;

public sealed partial class TeamPlayerContainer
{
    public void UpdateLockDisplay() => _LockButton.SafeSetActive(TeamPlayer.IsLocked(player?.IDProxy));

    public void OnClickLock()
    {
        var wasUnlocked = _UnlockButton != null && _UnlockButton.Active;
        _UnlockButton.SafeSetActive(!wasUnlocked);
        _LockButton.SafeSetActive(wasUnlocked);
        lockClicked?.Invoke(player?.IDProxy ?? "");
    }
}
