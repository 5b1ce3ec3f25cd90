namespace Korvanta.Social;

/// <summary>The level that given token amounts reach.</summary>
public sealed class ClubProgressionInfo
{
    public string? name;
    public int Level;
}
