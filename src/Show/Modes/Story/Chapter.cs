using System.Globalization;
using System.Xml.Serialization;

namespace Korvanta.Modes.Story;

/// <summary>One chapter of a campaign: when it is open and which storylines it offers.</summary>
public partial class Chapter : Serializable<Chapter>
{
    private const string DateForm = "MM/dd/yyyy HH:mm";

    [Stored] public SecureString? ID { get; set; }

    [XmlAttribute("Title")] public string? TitleProxy { get; set; }
    [XmlIgnore] public string? Title => Tevlin.Localization.GetString(TitleProxy!);

    [Stored] public SecureString? Image { get; set; }

    /// <summary>"All", or English weekday names separated by commas.</summary>
    [XmlIgnore] public SecureString? DaysAvailableInternal { get; set; }
    [XmlAttribute("DaysAvailable")] public string? DaysAvailableProxy { get => DaysAvailableInternal; set => DaysAvailableInternal = value; }
    [XmlIgnore] public string? DaysAvailableForDisplay => Tevlin.Localization.GetString(DaysAvailableProxy!);

    /// <summary>Whether the chapter can be played on this day of the week.</summary>
    public bool IsOpenOn(DayOfWeek day) =>
        DaysAvailableProxy == "All" || DaysAvailableProxy?.Split(',', StringSplitOptions.TrimEntries).Contains(day.ToString()) == true;

    [XmlAttribute("Description")] public string? DescriptionProxy { get; set; }
    [XmlIgnore] public string? Description => Tevlin.Localization.GetString(DescriptionProxy!);

    [XmlIgnore] public DateTime EventStartDate { get; set; }
    [XmlAttribute("EventStartDate")]
    public string? EventStartDateProxy { get => Write(EventStartDate); set => EventStartDate = Read(value, EventStartDate); }

    [XmlIgnore] public DateTime EventEndDate { get; set; }
    [XmlAttribute("EventEndDate")]
    public string? EventEndDateProxy { get => Write(EventEndDate); set => EventEndDate = Read(value, EventEndDate); }

    /// <summary>False once a date text could not be read; the chapter then shows no timer.</summary>
    [XmlIgnore] public bool DatesAreValid { get; set; } = true;

    [XmlAttribute] public bool HideCountdownTimer { get; set; }

    [Stored] public SecureInt? MinUserLevel { get; set; }

    [Stored] public SecureInt? LimitedTimeStorylineWinLimitAllTime { get; set; }

    [XmlElement("StorylineReference")] public StorylineReference[] StorylineReference { get; set => field = value ?? []; } = [];

    private static string Write(DateTime date) => date.ToString(DateForm, CultureInfo.InvariantCulture);

    private DateTime Read(string? text, DateTime current)
    {
        if (DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date))
            return date;
        DatesAreValid = false;
        return current;
    }
}
