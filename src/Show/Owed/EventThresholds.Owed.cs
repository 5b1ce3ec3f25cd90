namespace Korvanta.Challenges;

public partial class EventThresholds
{
    /// <summary>The one that these points are on the way to; the last when all are reached.</summary>
    public int GetThresholdIndex(long points)
    {
        EnsureSorted();
        return Items.FindIndex(threshold => threshold.PointsProxy >= points) is var place and >= 0 ? place : Count() - 1;
    }

    public float GetPercentProgress(int index, long points) =>
        GetThresholdForIndex(index) is { } threshold ? Math.Clamp(points / (float)threshold.PointsProxy, 0, 1) : 0;
}
