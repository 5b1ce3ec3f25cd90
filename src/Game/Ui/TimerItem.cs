namespace Korvanta.Ui;

/// <summary>A countdown in days, hours, minutes and seconds.</summary>
public sealed class TimerItem : Component
{
    public Label? _DaysLabelProxy, _HoursLabelProxy, _MinsLabelProxy, _SecsLabelProxy;
    public Node? DaysRoot;
    public bool alwaysShowDaysLabel { get; set; } = true;

    public void Set(TimeSpan time)
    {
        if (_DaysLabelProxy != null && DaysRoot != null)
        {
            _DaysLabelProxy.SafeSetText(time.Days);
            DaysRoot.SafeSetActive(alwaysShowDaysLabel || time.Days >= 1);
        }
        Show(_HoursLabelProxy, time.Hours);
        Show(_MinsLabelProxy, time.Minutes);
        Show(_SecsLabelProxy, time.Seconds);
    }

    static void Show(Label? label, int part)
    {
        if (label != null) label.Show(part, static number => number.ToString("00"));
    }
}
