using System.Xml.Serialization;

namespace Korvanta.Social;

/// <summary>The crates of the club store, by club tier.</summary>
public partial class ClubStoreMysteryBoxes : Serializable<ClubStoreMysteryBoxes>
{
    [XmlElement("ClubTierMysteryBoxes")] public ClubTierMysteryBoxes[] ClubTierMysteryboxes { get; set => field = value ?? []; } = [];

    public MysteryBox? FindByID(string? id) => ClubTierMysteryboxes.SelectMany(shelf => shelf.Items).FirstOrDefault(box => box.ID == id);
}
