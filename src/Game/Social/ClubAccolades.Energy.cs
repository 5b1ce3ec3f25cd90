namespace Korvanta.ClubFramework;

public partial class ClubAccolades
{
    /// <summary>How many times faster battle energy grows in this event, for a club that won that in an earlier event of its group.</summary>
    public float GetEnergyAccoladeValueForEvent(string clubEventId)
    {
        var configuration = AppManager.Instance.Configuration;
        var group = EventDefinition.GetGroupId(clubEventId);
        if (group == "" || configuration.EventsList.GetEventByID(clubEventId)?.GetEventConfig() is not { AccoladesActive: true }) return 1;
        var tier = Won(ClubEventIdForGoldEnergyAccolade) ? GOLD_TIER
            : Won(ClubEventIdForSilverEnergyAccolade) ? SILVER_TIER
            : Won(ClubEventIdForBronzeEnergyAccolade) ? BRONZE_TIER : "";
        return Math.Max(1, configuration.Accolades.GetAccoladeByID(ENERGY_ACCOLADE)?.GetValueForTier(tier) ?? 1);

        bool Won(string? eventId) => EventDefinition.GetGroupId(eventId) == group;
    }
}
