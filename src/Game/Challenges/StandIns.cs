using System.Xml.Serialization;

namespace Korvanta.Challenges;

// Doors to what is still being built. A class goes when the real one is there.

public sealed class DialogTieredSpenderInfo : NotOpenYet
{
    public static Action<bool>? UpdateTieredSpenderEvent { get; set; }

    public void Set(UserTieredSpendingEventData utsed, Action? callback) => Answer = callback;
}

public sealed class ScreenEvent : ScreenNotOpenYet
{
    public static Action? OnEventUpdated { get; set; }
}

public sealed class DialogEventStatusInfo : NotOpenYet
{
    public void SetEventStatus(long mypoints, string eventID, bool bShowEndingSoon) { }
}

public partial class TieredSpenderEvents
{
    public TieredSpenderEvent? GetActiveForRightNow() => Items.Find(item => item.DatesAreValid && item.EventStartDate <= TimeManager.Now() && TimeManager.Now() < item.EventEndDate);
}

public partial class UserTieredSpendingData
{
    public UserTieredSpendingEventData? GetByID(string? id) => Items.Find(item => item.EventID == id);
}

public partial class UserPrimeEventData
{
    /// <summary>Follows the calendar of the events. Tells whether anything changed.</summary>
    public bool UpdateActiveEvent(Action? finished) => false;
}

public partial class DailyObjectiveUserData
{
    /// <summary>Tells whether an objective took notice.</summary>
    public bool UpdateDailyObjectiveCount(SecureString type, int count, string id) => false;
}

public partial class EventThresholds
{
    /// <summary>By the points that they ask for.</summary>
    public EventThreshold? GetThresholdForIndex(int i) => i < 0 ? null : Items.OrderBy(threshold => threshold.PointsProxy).ElementAtOrDefault(i);
}

public partial class EventThreshold
{
    /// <summary>What its box can give.</summary>
    [XmlIgnore] public List<RewardData> Items => EventFinalStanding.In(RewardBoxID);
}

public partial class EventFinalStandings
{
    /// <summary>Who is behind the last range gets what it gets.</summary>
    public List<RewardData>? GetRewardsForUserRank(EventFinalStanding.EMode mode, int iRank, EventDefinition? ed) =>
        (Array.Find(Items, standing => standing.MinPlaceProxy <= iRank && iRank <= standing.MaxPlaceProxy) ?? Items.MaxBy(standing => standing.MaxPlaceProxy))?.RewardDataItems;
}

public partial class EventFinalStanding
{
    [XmlIgnore] public List<RewardData> RewardDataItems => In(RewardBoxID);

    internal static List<RewardData> In(string box) =>
        [.. AppManager.Instance.RewardBoxDataList.getByID(box)?.GetPossibleRewardsWithMinMaxInfo(null, null).Select(possible => possible.reward) ?? []];
}
