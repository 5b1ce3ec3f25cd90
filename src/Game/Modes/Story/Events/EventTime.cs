using static Korvanta.Tevlin.Localization;

namespace Korvanta.Modes.Story.Events;

/// <summary>How long a limited chapter stays open.</summary>
static class EventTime
{
    public static string Left(TimeSpan left) => left.Days < 1 ? GetStringFormat("{0:D2}H {1:D2}M Left", left.Hours, left.Minutes)
        : GetStringFormat("{0}D {1:D2}H {2:D2}M Left", left.Days, left.Hours, left.Minutes);
}
