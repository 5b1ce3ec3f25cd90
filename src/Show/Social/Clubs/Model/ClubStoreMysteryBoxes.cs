using System.Xml.Serialization;

namespace Korvanta.Social;

/// <summary>The crates of the club store, by club tier.</summary>
public partial class ClubStoreMysteryBoxes : Serializable<ClubStoreMysteryBoxes>
{
    [XmlElement("ClubTierMysteryBoxes")] public ClubTierMysteryBoxes[] ClubTierMysteryboxes { get; set => field = value ?? []; } = [];
}
