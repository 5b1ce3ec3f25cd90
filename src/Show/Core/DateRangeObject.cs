namespace Korvanta.Core;

/// <summary>A span of time with a name.</summary>
public sealed class DateRangeObject(string id, DateTime start, DateTime end)
{
    public string ID { get; set; } = id;
    public DateTime Start { get; set; } = start;
    public DateTime End { get; set; } = end;
}
