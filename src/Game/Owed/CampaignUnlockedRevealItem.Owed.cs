namespace Korvanta.Modes.Story.Campaigns;

/// <summary>Plays when a campaign opens, and tells when it is over.</summary>
public sealed class CampaignUnlockedRevealItem : Component
{
    public Animator? Animator;
    Action? finishedCallback;

    public void Set(Action? finished) => finishedCallback = finished;
    public void FinishAnim() => finishedCallback?.Invoke();
}
