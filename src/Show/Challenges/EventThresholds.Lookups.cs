namespace Korvanta.Challenges;

public partial class EventThresholds
{
    bool sorted;

    public int Count() => Items.Count;

    /// <summary>Once, by points.</summary>
    public void EnsureSorted()
    {
        if (sorted) return;
        Items = [.. Items.OrderBy(threshold => threshold.PointsProxy)];
        sorted = true;
    }

    public EventThreshold? GetThresholdForIndex(int i)
    {
        EnsureSorted();
        return Items.ElementAtOrDefault(i);
    }

    public List<int> GetThresholdIndicesBasedOnFinalPoints(long finalPoints)
    {
        EnsureSorted();
        return [.. Enumerable.Range(0, Count()).Where(i => Items[i].PointsProxy <= finalPoints)];
    }

    /// <summary>How full the stretch up to this threshold is. Below 0 before it begins, above 1 behind it.</summary>
    public float GetNormalizedPercentForThreshold(int threshold, long points)
    {
        var before = GetThresholdForIndex(threshold - 1)?.PointsProxy ?? 0;
        if (GetThresholdForIndex(threshold) is not { } current) return 0;
        var span = current.PointsProxy - before;
        if (span <= 0)
        {
            Log.Error("ERROR: EventThresholds.GetNormalizedPercentForThreshold: (maxPointsForCurrentThreshold - previousMaxPoints) is zero!");
            span = 1;
        }
        return (points - before) / (float)span;
    }
}
