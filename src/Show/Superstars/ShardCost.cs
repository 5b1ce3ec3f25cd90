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
