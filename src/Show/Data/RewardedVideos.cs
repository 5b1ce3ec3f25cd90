using System.Xml.Serialization;

namespace Korvanta.Data;

public enum VideoRewardType { Gold, Mission, Prime, Energy, StorylineEnergy }

/// <summary>The rule for the videos of one reward.</summary>
public sealed class CVAConfig : Serializable<CVAConfig>
{
    [XmlAttribute] public VideoRewardType Type { get; set; }
    [XmlAttribute] public int IntervalTimeSec { get; set; }
    [XmlAttribute] public bool Active { get; set; }
    [XmlAttribute] public int RewardAmount { get; set; }
}

/// <summary>What the player claimed of one reward.</summary>
public sealed class CVAData : Serializable<CVAData>
{
    [XmlAttribute] public VideoRewardType Type { get; set; }

    /// <summary>In milliseconds since 1970, despite the name.</summary>
    [XmlAttribute] public long LastClaimedTimeSec { get; set; }

    [XmlAttribute] public int CVAsWatchedToday { get; set; }
}
