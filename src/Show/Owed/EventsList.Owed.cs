namespace Korvanta.Challenges;

public partial class EventsList
{
    public EventDefinition? GetLastEvent()
    {
        EnsureSorted();
        return Items.LastOrDefault()?.Items.LastOrDefault();
    }
}
