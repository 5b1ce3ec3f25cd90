namespace Korvanta.Challenges;

public partial class TieredSpenderEvents
{
    public bool ActiveNow() =>
        GetActiveForRightNow() is { } running && AppManagerUtils.HasDateStarted(running.EventStartDate)
            && !AppManagerUtils.HasDateFinished(running.EventEndDate);

    public string ActiveNowID() => ActiveNow() ? GetActiveForRightNow()!.ID : "";

    public List<TieredSpenderEvent> GetEventConfigsBetween(DateTime from, DateTime to) =>
        Items.FindAll(item => item.DatesAreValid && item.EventStartDate >= from && item.EventEndDate <= to);

    public TieredSpenderEvent? GetBecomingActiveWithinNextTwoDays() => AfterThis(TimeSpan.FromDays(2)) ?? AfterThis(TimeSpan.FromDays(1));
    public TieredSpenderEvent? GetBecomingActiveWithinNextTwelveHours() => AfterThis(TimeSpan.FromHours(12));
    TieredSpenderEvent? AfterThis(TimeSpan time) => GetActiveForDate(TimeManager.Now() + time) is { } then && then != GetActiveForRightNow() ? then : null;
}
