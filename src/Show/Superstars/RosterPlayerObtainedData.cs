namespace Korvanta.Superstars;

/// <summary>What the rewards just handed out did to one superstar.</summary>
public class RosterPlayerObtainedData
{
    /// <summary>The superstar as it was before; only its id when it is new.</summary>
    public RosterPlayer rosterPlayerFormerInfo { get; set; } = new();
    public bool bMostRecentAcquiredPlayerWasDuplicate { get; set; }
    public bool bUserAwardedShardsBecauseAnInactiveWasCut { get; set; }
    public long lShardsObtainedCount { get; set; }
}
