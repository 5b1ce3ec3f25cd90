namespace Korvanta.Match.Arena;

/// <summary>All the shadows that the arena's lights throw of one wrestler.</summary>
public partial class ShadowProjectorControllerManager : Component
{
    public CasterDrawer[] contactDrawTargetObjects = [];

    protected Node? targetLookAt, targetBase;

    /// <summary>Before its first frame.</summary>
    public void SetLookAt(Node targetLookAt, Node targetBase) => (this.targetLookAt, this.targetBase) = (targetLookAt, targetBase);
}

/// <summary>Draws what its shadow shows.</summary>
public sealed class CasterDrawer : Component
{
    public Node? Target;
}
