using System.Xml.Serialization;

namespace Korvanta.Modes.Story;

/// <summary>A series of matches with talk before and after each.</summary>
public partial class Storyline : Serializable<Storyline>
{
    [Stored] public SecureString? ID { get; set; }

    public StorylineConfig StorylineConfig { get; set; } = new();

    [XmlElement("StorylineSegment")] public StorylineSegment[] StorylineSegment { get; set => field = value ?? []; } = [];

    /// <summary>Offered after a defended title was lost; the cursor marks it with index -1.</summary>
    public StorylineSegment? RegainSegment { get; set; }
}
