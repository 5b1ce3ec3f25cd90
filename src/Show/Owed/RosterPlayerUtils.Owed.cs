namespace Korvanta.Superstars;

public static partial class RosterPlayerUtils
{
    public static void SetShardsEarnedBecauseInactiveWasCutWhenPlayerObtained(long lShardsObtained, RosterPlayer rosterPlayerObtained) =>
        SetShardsEarnedBecauseDuplicatePlayerObtained(lShardsObtained, rosterPlayerObtained);
}
