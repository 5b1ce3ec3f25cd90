using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>One side of a battle of five matches, as its owner's device built it.</summary>
public partial class PvPTeamData : Serializable<PvPTeamData>
{
    [XmlAttribute] public string? UserID { get; set; }
    [XmlAttribute] public string? UserName { get; set; }
    [XmlAttribute] public string? ClubName { get; set; }
    [XmlAttribute] public bool HasCollectedReward { get; set; }

    public RosterPlayer? RosterPlayerMale1 { get; set; }
    public RosterPlayer? RosterPlayerMale2 { get; set; }
    public RosterPlayer? RosterPlayerMale3 { get; set; }
    public RosterPlayer? RosterPlayerFemale1 { get; set; }
    public RosterPlayer? RosterPlayerFemale2 { get; set; }

    /// <summary>The push texts travel with the team in its owner's language, with a place for the sender's name.</summary>
    public SecureString? PreFormattedLocalizedPushToSendToMeAtEndOfFirstTurn { get; set; }
    public SecureString? PreFormattedLocalizedPushToSendToMeAtEndOfTurn { get; set; }
    public SecureString? PreFormattedLocalizedPushToSendToMeWhenNudged { get; set; }

    public DateTime DateTimeRewardCollected { get; set; }
}
