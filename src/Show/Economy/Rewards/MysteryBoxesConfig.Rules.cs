namespace Korvanta.Economy.Rewards;

public partial class MysteryBoxesConfig
{
    /// <summary>What so many of a reward are worth; 0 for what has no row.</summary>
    public float GetValue(string? category, string? id, int count) =>
        Array.Find(Value, row => row.Category.ToString() == category && row.ID == id) is { } row ? row.Value * count : 0;

    public static string GetGuaranteeID() => "1 Star";
}
