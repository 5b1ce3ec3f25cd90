namespace Korvanta.Core;

public static partial class TimeManager
{
    /// <summary>Does nothing: this clock can't be set.</summary>
    public static void SetOverride(DateTime offset) { }
}
