using System.Xml.Serialization;

namespace Korvanta.Superstars;

/// <summary>The price of the n-th shard that training buys.</summary>
public class ShardCost : Serializable<ShardCost>
{
    [XmlIgnore] public SecureString? Rarity { get; set; }
    [XmlIgnore] public SecureInt? Shard { get; set; }
    [XmlElement("RewardData")] public List<RewardData> Costs { get; set; } = [];

    [XmlAttribute("Rarity")] public string? RarityProxy { get => Rarity; set => Rarity = value; }
    [XmlAttribute("Shard")] public int ShardProxy { get => Shard; set => Shard = value; }
}

public class ShardCosts : Serializable<ShardCosts>
{
    public string? Perforce { get; set; }
    public ShardCost[]? CommonShardCosts { get; set; }
    public ShardCost[]? UncommonShardCosts { get; set; }
    public ShardCost[]? RareShardCosts { get; set; }
    public ShardCost[]? UltraRareCosts { get; set; }
    public ShardCost[]? EpicShardCosts { get; set; }

    public List<RewardData>? GetAllCostsForShard(string? rarity, int shard)
    {
        var table = rarity switch
        {
            EPlayerRarity.COMMON => CommonShardCosts,
            EPlayerRarity.UNCOMMON => UncommonShardCosts,
            EPlayerRarity.RARE => RareShardCosts,
            EPlayerRarity.ULTRARARE => UltraRareCosts,
            EPlayerRarity.EPIC => EpicShardCosts,
            _ => null
        };
        return table == null ? null : Array.Find(table, cost => cost.ShardProxy == shard)?.Costs;
    }
}
