namespace Korvanta.Match.Actors;

public sealed partial class ZivaverevRingRope
{
    /// <summary>All of a wrestler's, whether it has some of them or not.</summary>
    public void SetPlayerColliders(PlayerColliderController playerColController)
    {
        ropeCloth?.CapsuleColliders.AddRange(playerColController.BodyCapsuleColliders);
        ropeCloth?.SphereColliders.AddRange(playerColController.BodySphereColliders);
    }
}
