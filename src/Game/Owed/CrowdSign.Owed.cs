namespace Korvanta.Match.Arena;

public sealed partial class CrowdSign
{
    /// <summary>Up once, outside its states. Only a sign that has never been told anything does it.</summary>
    public void RaiseSign(float duration, float delay, bool isAnimated)
    {
        animTask ??= Run(Raise());

        Steps Raise()
        {
            yield return Wait.Seconds(delay);
            anim.Play(isAnimated ? PickName<RaiseAndLowerAnim>() : PickName<RaisedLoopAnim>(), blendShare: 0.1f);
            anim.Set(KeepRaised, duration > 0);
            if (duration > 0) yield return Wait.Seconds(duration);
            anim.Set(KeepRaised, false);
        }
    }

    public void LowerSign()
    {
        animTask?.Stop();
        anim.Set(KeepRaised, false);
    }
}
