namespace Korvanta.Core;

public sealed partial class DeviceTierPriceConfig
{
    public float GetMultiplierForTierByIDTable(string? id, int tier) =>
        DeviceTierPriceMultiplierTable?.Find(table => table.ID == id)?.DeviceTierPriceMultiplier?.Find(entry => entry.Tier == tier)?.Multiplier
        ?? DEFAULT_MULTIPLIER;
}
