namespace Korvanta.Match.Actors;

public sealed partial class AnimController
{
    public void ForceAnimatorUpdate(float deltaTime)
    {
        if (modelInfo == null) return;
        var mode = modelInfo.Animator.Culling;
        ForceAnimatorCullingMode(Culling.Always);
        modelInfo.Animator.Advance(deltaTime);
        modelInfo.Animator.Culling = mode;
    }

    public void CrossfadeToAnimationTimeOn(float time, string name, int layer, float targetStateTime, float crossfadeDuration) =>
        timeline.Add(new AnimationStateTimeSetting(this, name, targetStateTime, layer, time, crossfadeDuration));
}
