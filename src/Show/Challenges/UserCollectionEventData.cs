using System.Xml.Serialization;

namespace Korvanta.Challenges;

/// <summary>The user's trophies and boxes of a collection event.</summary>
public partial class UserCollectionEventData : Serializable<UserCollectionEventData>
{
    [XmlAttribute] public int GoldAmount { get; set; }
    [XmlAttribute] public int SilverAmount { get; set; }
    [XmlAttribute] public int BronzeAmount { get; set; }
    [XmlAttribute] public bool HasRewardToCollect { get; set; }
    [XmlAttribute] public string CurrentCollectionId { get; set; } = "";
    [XmlAttribute] public DateTime LastFreeCollectionBoxCollected { get; set; }
    [XmlAttribute] public bool CollectedFreePlayer { get; set; }
    [XmlAttribute] public string? LastCollectionCompleted { get; set; }
    [XmlAttribute] public int CollectionBoxesOwned { get; set; }
    [XmlAttribute] public bool HasSeenExpiredScreen { get; set; }
}
