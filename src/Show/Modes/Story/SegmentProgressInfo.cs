namespace Korvanta.Modes.Story;

/// <summary>Results of segments, keyed by campaign, chapter, storyline and segment.</summary>
public partial class SegmentProgressInfo : Serializable<SegmentProgressInfo>
{
    public SerializableDictionary<string, string> mProgress = [];
}
