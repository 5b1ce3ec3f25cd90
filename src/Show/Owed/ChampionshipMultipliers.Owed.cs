namespace Korvanta.Modes.Story;

public partial class ChampionshipMultipliers
{
    public SecureFloat GetMultiplierForChampionship(string? championship) =>
        string.IsNullOrEmpty(championship) ? 1f : Multipliers.Find(entry => entry.Championship == championship)?.Multiplier ?? 1f;
}
