namespace Korvanta.Challenges;

public partial class TieredSpenderEvent
{
    public DateTime GetEndDateOfEvent() => EventEndDate;
}
