namespace Korvanta.Match.Actors;

/// <summary>The ring's ropes together. Still being built: they stand still.</summary>
public sealed class ZivaverevRingRopeManager : Component
{
    public static ZivaverevRingRopeManager? Instance { get; private set; }

    public void GrabRope(Node attachToTransform, bool bGrabOffset = false) { }
    public void ReleaseRope(Node unattachToTransform) { }
    public void ClearRopeGrabs() { }
    public void ShakeRopes(float zDispacementMin, float zDisplacementMax, float yDisplacementMin, float yDisplacementMax) { }
    public void ResetRopesOnNextCameraCut() { }
    public void ResetRopes() { }

    protected override void Created() => Instance = this;
    protected override void Destroyed() => Instance = null;
}
