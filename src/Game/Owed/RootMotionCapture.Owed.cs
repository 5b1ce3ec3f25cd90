namespace Korvanta.Match.Actors;

public sealed partial class RootMotionCapture
{
    /// <summary>Called when an animation has moved the node.</summary>
    public void OnAnimatorMove()
    {
        Position += Node.LocalPosition;
        Rotation = Node.LocalRotation * Rotation;
        Node.LocalPosition = Vector3.Zero;
        Node.LocalRotation = Quaternion.Identity;
    }
}
