using System.Xml.Serialization;

namespace Korvanta.Economy.Rewards;

/// <summary>Awards that the user owns and has not opened yet.</summary>
public partial class UserAwardData : Serializable<UserAwardData>
{
    [XmlElement("AwardData")] public List<AwardData>? AwardData { get; set; }
}
