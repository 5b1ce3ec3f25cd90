namespace Korvanta.Modes.Battles;

/// <summary>Superstars as a team keeps them: whatever their owner makes of them later, they stay as they were.</summary>
static class Snapshots
{
    /// <summary>The rating is written down with it. The server knows no gear and goes by this number.</summary>
    public static RosterPlayer? Snapshot(this RosterPlayer? player)
    {
        var copy = player?.CreateLegitCopyFromExistingRosterPlayer(player, true);
        if (copy?.PlayerData() != null) copy.UpdateTempOverallRating();
        return copy;
    }
}
