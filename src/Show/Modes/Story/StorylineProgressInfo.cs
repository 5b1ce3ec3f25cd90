using System.Xml.Serialization;

namespace Korvanta.Modes.Story;

/// <summary>Tries, wins and result of one storyline, keyed by campaign, chapter and storyline.</summary>
public partial class StorylineProgressInfo : Serializable<StorylineProgressInfo>
{
    public StorylineProgressInfo() { }

    public StorylineProgressInfo(string id)
    {
        ID = id;
        Progress = "INCOMPLETE";
        Tries = 0;
        DailyTries = 0;
        DailyWins = 0;
        AllTimeWins = 0;
    }

    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }

    [XmlIgnore] public SecureString? Progress { get; set; }
    [XmlAttribute("Progress")] public string? ProgressProxy { get => Progress; set => Progress = value; }

    [XmlIgnore] public SecureInt? Tries { get; set; }
    [XmlAttribute("Tries")] public int TriesProxy { get => Tries; set => Tries = value; }

    [XmlIgnore] public SecureInt? DailyTries { get; set; }
    [XmlAttribute("DailyTries")] public int DailyTriesProxy { get => DailyTries; set => DailyTries = value; }

    [XmlIgnore] public SecureInt? DailyWins { get; set; }
    [XmlAttribute("DailyWins")] public int DailyWinsProxy { get => DailyWins; set => DailyWins = value; }

    [XmlIgnore] public SecureInt? AllTimeWins { get; set; }
    [XmlAttribute("AllTimeWins")] public int AllTimeWinsProxy { get => AllTimeWins; set => AllTimeWins = value; }

    [XmlAttribute] public bool FirstTimeRewardCollected { get; set; }

    [XmlIgnore] public SecureDate? DateTimeLastStarted { get; set; }
    [XmlAttribute("DateTimeLastStarted")] public DateTime DateTimeLastStartedProxy { get => DateTimeLastStarted; set => DateTimeLastStarted = value; }

    [XmlIgnore] public SecureDate? DateTimeLastFinished { get; set; }
    [XmlAttribute("DateTimeLastFinished")] public DateTime DateTimeLastFinishedProxy { get => DateTimeLastFinished; set => DateTimeLastFinished = value; }

    /// <summary>The chosen story roster: superstar ids in slot order, separated by commas.</summary>
    [XmlIgnore] public SecureString? StoryRosterIDs { get; set; }
    [XmlAttribute("StoryRosterIDs")] public string? StoryRosterIDsProxy { get => StoryRosterIDs; set => StoryRosterIDs = value; }
}
