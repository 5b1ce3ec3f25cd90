namespace Korvanta.Match.Actors;

public sealed partial class PlayerColliderController
{
    public void SetRightHandGrabCollider(bool enable) => SetColliderEnable(colliderSetup.RightHandGrabCollider, enable);
}
