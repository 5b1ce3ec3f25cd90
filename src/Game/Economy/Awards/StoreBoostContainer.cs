namespace Korvanta.Economy.Awards;

/// <summary>Counts how many of a boost the player, or his club, owns.</summary>
public sealed partial class StoreBoostContainer : Component
{
    public Label? _YouOwnLabel;

    int _HowManyOwned;

    public bool _IsClubBased { get; set; }
}
