using System.Xml.Serialization;

namespace Korvanta.Challenges;

/// <summary>The user's entries in the spending events.</summary>
public partial class UserTieredSpendingData : Serializable<UserTieredSpendingData>
{
    [XmlElement("UserTieredSpendingEventData")] public List<UserTieredSpendingEventData> Items { get; set; } = [];
}
