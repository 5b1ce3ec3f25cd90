namespace Korvanta.Economy.Awards;

/// <summary>The place of the spending event on the store's pages. It stays out of sight: the home screen tells of the event.</summary>
public sealed class FanRewardsAlertContainer : Component
{
    public void Set(TieredSpenderEvent? tse) => Node.Active = false;
}
