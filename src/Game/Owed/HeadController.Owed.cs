namespace Korvanta.Match.Actors;

public sealed partial class HeadController
{
    /// <summary>From -1, all the way left, to 1.</summary>
    public void SetHeadAngle(float angle)
    {
        if (!float.IsNaN(angle))
        {
            targetLeftWeight = Math.Max(-angle, 0);
            targetRightWeight = Math.Max(angle, 0);
        }
        StartTransition();
    }
}
