using static Korvanta.Tevlin.Localization;

namespace Korvanta.Economy.Awards;

public sealed partial class PlayerAcquiredDialog
{
    public bool hasTierChanged() => isOwned;
    public bool isPlaced() => false;

    public void SetPlacedAtPosition()
    {
        _PlacedAt.SafeSetActive(true);
        _NewPositionText.SafeSetText(GetStringFormat("{0}", RosterData.GetRosterPositionAbbreviation(User.RosterData.GetPositionByID(playerID))));
        Play(_PlacedAt, "PlacedAt_Show");
    }
}
