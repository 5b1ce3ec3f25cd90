namespace Korvanta.Challenges;

public partial class EventDefinition
{
    public string EventStartDateProxyWithoutTime => DateText.WriteDay(EventStartDate);
    public string EventEndDateProxyWithoutTime => DateText.WriteDay(EventEndDate);
}
