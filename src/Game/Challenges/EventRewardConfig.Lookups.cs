using System.Globalization;
using System.Xml.Serialization;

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

    /// <summary>The one that these points are on the way to; the last when all are reached.</summary>
    public int GetThresholdIndex(long points)
    {
        EnsureSorted();
        return Items.FindIndex(threshold => threshold.PointsProxy >= points) is var place and >= 0 ? place : Count() - 1;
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

    public float GetPercentProgress(int index, long points) => GetThresholdForIndex(index) is { } threshold ? Math.Clamp(points / (float)threshold.PointsProxy, 0, 1) : 0;
}

public partial class EventThreshold
{
    /// <summary>What its box can give.</summary>
    [XmlIgnore] public List<RewardData> Items => EventFinalStanding.In(RewardBoxID);
}

public partial class EventFinalStanding
{
    [XmlIgnore] public List<RewardData> RewardDataItems => In(RewardBoxID);

    /// <summary>An event may pay its winner from another box.</summary>
    public List<RewardData> GetRewards(EMode mode, EventDefinition? ed) => MinPlace > 1 || MaxPlace < 1 || ed == null ? RewardDataItems
        : GetOverridenRewards(mode == EMode.PRIME ? ed.PrimeEventRewardBoxIdOverrideProxy : ed.ClubEventRewardBoxIdOverrideProxy);

    public List<RewardData> GetOverridenRewards(string? overrideID) => overrideID is null or "" or "-1" ? RewardDataItems : In(overrideID);

    internal static List<RewardData> In(string box) =>
        [.. AppManager.Instance.RewardBoxDataList.getByID(box)?.GetPossibleRewardsWithMinMaxInfo(null, null).Select(possible => possible.reward) ?? []];
}

public partial class EventFinalStandings
{
    /// <summary>Who is behind the last range gets what it gets.</summary>
    public EventFinalStanding? GetFinalStandingForUserRank(int iRank) =>
        Array.Find(Items, standing => standing.MinPlace <= iRank && iRank <= standing.MaxPlace) ?? Items.Where(standing => standing.MaxPlace >= 0).MaxBy(standing => standing.MaxPlaceProxy);

    public List<RewardData>? GetRewardsForUserRank(EventFinalStanding.EMode mode, int iRank, EventDefinition? ed) => GetFinalStandingForUserRank(iRank)?.GetRewards(mode, ed);

    public int GetRewardGroupIndex(int iRank) => Items.Count(standing => standing.MinPlace < iRank);
}

public partial class Accolade
{
    /// <summary>"1.5x Points"</summary>
    public string GetLabelWithValue(string? accoladeTier) =>
        Tevlin.Localization.GetStringFormat("{0}x {1}", GetValueForTier(accoladeTier).ToString(CultureInfo.InvariantCulture), Label);
}
