using System.Xml.Serialization;

namespace Korvanta.Superstars;

/// <summary>The rarity names, rising.</summary>
public static class EPlayerRarity
{
    public const string COMMON = "Common";
    public const string UNCOMMON = "Uncommon";
    public const string RARE = "Rare";
    public const string ULTRARARE = "UltraRare";
    public const string EPIC = "Epic";

    public static string GetUserFacingRarityForDisplay(string? strRarity) => Tevlin.Localization.GetString(strRarity switch
    {
        COMMON => "Bronze",
        UNCOMMON => "Silver",
        RARE => "Gold",
        ULTRARARE => "Prime",
        EPIC => "Legendary",
        _ => strRarity ?? ""
    });
}

/// <summary>How much one shard adds to the ratings of a superstar of this rarity.</summary>
public class WrestlerRarity : Serializable<WrestlerRarity>
{
    [XmlIgnore] public SecureString? Rarity { get; set; }
    [XmlIgnore] public SecureInt? RatingPointsPerShard { get; set; }

    [XmlAttribute("Rarity")]
    public string? RarityProxy { get => Rarity; set => Rarity = new(value) { Description = "RarityTableData.Rarity" }; }

    [XmlAttribute("RatingPointsPerShard")]
    public int RatingPointsPerShardProxy { get => RatingPointsPerShard; set => RatingPointsPerShard = new(value) { Description = "RarityTableData.RatingPointsPerShard" }; }
}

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
