namespace Korvanta.Superstars;

/// <summary>How much one shard adds to the ratings of a superstar of this rarity.</summary>
public partial class WrestlerRarity : Serializable<WrestlerRarity>
{
    [Stored(Report = "RarityTableData.Rarity")] public SecureString? Rarity { get; set; }
    [Stored(Report = "RarityTableData.RatingPointsPerShard")] public SecureInt? RatingPointsPerShard { get; set; }
}
