namespace Korvanta.Challenges;

/// <summary>The bonuses of an event that it looks up itself.</summary>
public sealed class RowWheelhouseItem : WheelhouseItem
{
    /// <param name="eventDef">None stands for the one that runs.</param>
    public void Setup(EventDefinition? eventDef)
    {
        if ((eventDef ?? App.Configuration.EventsList.GetActiveEvent())?.GetWheelhouses(null) is { Count: > 0 } wheelhouses) Set(wheelhouses);
    }
}
