namespace Korvanta.Ui.Kit;

/// <summary>Countdowns on labels. They may be called each frame: a text is made only when the second changes.</summary>
public static class TimeLeft
{
    public static void ShowTimeLeft(this Label? label, TimeSpan left)
    {
        if (label == null) return;
        label.Show((long)left.TotalSeconds, static seconds => Text(seconds));
        label.Box.Set("urgent", left.TotalHours < 1);
    }

    /// <summary>"Ends in …" for an offer that has an end; without one the label is hidden.</summary>
    public static void ShowEnd(this Label? label, DateTime? end)
    {
        label.SafeSetActive(end != null);
        if (label != null && end != null)
            label.Show((long)(end.Value - TimeManager.Now()).TotalSeconds, static seconds => Tevlin.Localization.GetStringFormat("Ends in {0}", Text(seconds)));
    }

    static string Text(long seconds) => StringUtils.GetTimeRemainingLabel(TimeSpan.FromSeconds(seconds));
}
