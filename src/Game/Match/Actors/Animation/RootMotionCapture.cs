namespace Korvanta.Match.Actors;

/// <summary>Collects the motion that an animation gives the model's own node, and keeps the node at its parent's origin.</summary>
public sealed class RootMotionCapture : Component
{
    public Vector3 Position;
    public Quaternion Rotation = Quaternion.Identity;

    public void Reset() => (Position, Rotation) = (Vector3.Zero, Quaternion.Identity);

    /// <summary>Called when an animation has moved the node.</summary>
    public void OnAnimatorMove()
    {
        Position += Node.LocalPosition;
        Rotation = Node.LocalRotation * Rotation;
        (Node.LocalPosition, Node.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }
}
