using System.Xml.Serialization;

namespace Korvanta.Modes.Story;

/// <summary>A rule for the five slots of a roster.</summary>
public partial class StorylineRoster : Serializable<StorylineRoster>
{
    [Stored] public SecureString? ID { get; set; }

    [XmlAttribute] public string? RestrictionID { get; set; }
    [XmlAttribute] public string? OverrideRestrictionIDSlot1 { get; set; }
    [XmlAttribute] public string? OverrideRestrictionIDSlot2 { get; set; }
    [XmlAttribute] public string? OverrideRestrictionIDSlot3 { get; set; }
    [XmlAttribute] public string? OverrideRestrictionIDSlot4 { get; set; }
    [XmlAttribute] public string? OverrideRestrictionIDSlot5 { get; set; }
    [XmlAttribute] public bool IsRequiredSlot1 { get; set; }
    [XmlAttribute] public bool IsRequiredSlot2 { get; set; }
    [XmlAttribute] public bool IsRequiredSlot3 { get; set; }
    [XmlAttribute] public bool IsRequiredSlot4 { get; set; }
    [XmlAttribute] public bool IsRequiredSlot5 { get; set; }
    [XmlAttribute] public bool EnableGoButton { get; set; }
}
