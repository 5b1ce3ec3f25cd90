namespace Korvanta.Match.Arena;

/// <summary>Plays on one part of the crowd the scene's animation for each mood.</summary>
public sealed class CrowdTextureAnimator : SpriteTextureAnimator
{
    public readonly record struct CrowdTextureAnimatorState(CrowdState state, string animationName);

    public CrowdTextureAnimatorState[] crowdTextureAnimatorStates = [];

    readonly Dictionary<string, SpriteTextureAnimation> spriteAnimations = [];

    protected override void Created()
    {
        base.Created();
        foreach (var animation in Scenes.All<SpriteTextureAnimation>()) spriteAnimations[animation.AnimationName] = animation;
    }

    public void PlayCrowdState(CrowdState state)
    {
        var name = Array.Find(crowdTextureAnimatorStates, entry => entry.state == state).animationName;
        if (name != null && spriteAnimations.TryGetValue(name, out var animation)) Play(animation);
        else Log.Error($"CrowdTextureAnimator missing crowd state: {state}");
    }
}
