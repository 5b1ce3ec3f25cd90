using System.Xml.Serialization;

namespace Korvanta.Superstars;

/// <summary>How much one shard adds to the ratings of a superstar of this rarity.</summary>
public class WrestlerRarity : Serializable<WrestlerRarity>
{
    [XmlIgnore] public SecureString? Rarity { get; set; }
    [XmlIgnore] public SecureInt? RatingPointsPerShard { get; set; }

    [XmlAttribute("Rarity")]
    public string? RarityProxy { get => Rarity; set => Rarity = new(value) { Description = "RarityTableData.Rarity" }; }

    [XmlAttribute("RatingPointsPerShard")]
    public int RatingPointsPerShardProxy
    {
        get => RatingPointsPerShard;
        set => RatingPointsPerShard = new(value) { Description = "RarityTableData.RatingPointsPerShard" };
    }
}
