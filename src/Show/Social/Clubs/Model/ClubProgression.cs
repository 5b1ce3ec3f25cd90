using System.Xml.Serialization;

namespace Korvanta.Social;

/// <summary>The club levels in tiers, in ascending order.</summary>
public partial class ClubProgression : Serializable<ClubProgression>
{
    [XmlElement("ClubTier")] public List<ClubTier> ClubTiers { get; set; } = [];
}
