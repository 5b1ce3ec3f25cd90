namespace Korvanta.ClubFramework;

public partial class ClubAccolades
{
    public bool HasEnergyAccoladeForEvent(string? clubEventId) => HasAccoladeTypeForEvent(ENERGY_ACCOLADE, clubEventId);
}
