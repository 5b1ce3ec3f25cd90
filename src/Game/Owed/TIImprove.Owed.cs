namespace Korvanta.Superstars.Team;

public sealed partial class TIImprove
{
    public void CappedCallback(RosterPlayer rosterPlayer) => GetTopMostScreenManager().OpenDialog<DialogPlayerCapped>(dialog => dialog.Set(rosterPlayer));
}
