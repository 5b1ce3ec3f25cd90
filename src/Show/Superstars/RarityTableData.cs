using System.Xml.Serialization;

namespace Korvanta.Superstars;

/// <summary>What a shard is worth at each rarity.</summary>
public class RarityTableData : Serializable<RarityTableData>
{
    [XmlElement("WrestlerRarity")] public List<WrestlerRarity> Items { get; set; } = [];

    public int GetRatingPointsPerShard(string? rarity)
    {
        foreach (var item in Items)
            if (item.RarityProxy == rarity) return item.RatingPointsPerShardProxy;
        return 1;
    }
}
