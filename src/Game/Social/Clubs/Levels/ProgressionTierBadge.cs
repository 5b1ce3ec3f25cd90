namespace Korvanta.Social;

/// <summary>A level's numeral, or a lock while it is far off.</summary>
public sealed class ProgressionTierBadge : Component
{
    public Label _TierLevel = null!;
    public Node? _Lock;

    public void SetClubProgression(ClubLevelInfo division, bool isFuture)
    {
        _TierLevel.Node.Active = !isFuture;
        _TierLevel.Text = Utils.GetRomanNumeral(division.LevelProxy);
        _Lock.SafeSetActive(isFuture);
    }
}
