using System.Globalization;
using static Korvanta.Tevlin.Localization;

namespace Korvanta.Challenges;

/// <summary>The dates of an event, and the time until it starts or ends.</summary>
public sealed class EventIntroContainer : Component
{
    public Label? _TextEventDates, _TextTimer;
    Job? timer;

    public void Set(DateTime dateStart, DateTime dateEnd)
    {
        var form = GetString("MM/dd/yy");
        _TextEventDates.SafeSetText(GetStringFormat("GST {0} - {1}", Write(dateStart), Write(dateEnd)));
        timer?.Stop();
        timer = Run(CountDown(dateStart, dateEnd));

        string Write(DateTime date) => date.ToString(form, CultureInfo.InvariantCulture);
    }

    Steps CountDown(DateTime start, DateTime end)
    {
        for (var now = TimeManager.Now(); now < start || now < end; now = TimeManager.Now())
        {
            _TextTimer.SafeSetText(now < start
                ? GetStringFormat("EVENT STARTS IN {0}", StringUtils.GetTimeRemainingLabel(start - now))
                : GetStringFormat("EVENT ENDS IN {0}", StringUtils.GetTimeRemainingLabel(end - now)));
            yield return UserPrimeEventData._WaitForTimeOne;
        }
    }
}
