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

    [Stored] public SecureString? ID { get; set; }

    [Stored] public SecureString? Progress { get; set; }

    [Stored] public SecureInt? Tries { get; set; }

    [Stored] public SecureInt? DailyTries { get; set; }

    [Stored] public SecureInt? DailyWins { get; set; }

    [Stored] public SecureInt? AllTimeWins { get; set; }

    [XmlAttribute] public bool FirstTimeRewardCollected { get; set; }

    [Stored] public SecureDate? DateTimeLastStarted { get; set; }

    [Stored] public SecureDate? DateTimeLastFinished { get; set; }

    /// <summary>The chosen story roster: superstar ids in slot order, separated by commas.</summary>
    [Stored] public SecureString? StoryRosterIDs { get; set; }
}
