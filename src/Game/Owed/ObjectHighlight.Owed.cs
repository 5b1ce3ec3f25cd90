namespace Korvanta.Match.Hud;

/// <summary>A mark on the display that stays on something in the arena.</summary>
public sealed class ObjectHighlight : Component
{
    Node? target;
    Camera? mainCamera;

    protected override void LateFrame()
    {
        if (target == null || mainCamera == null) return;
        var seen = mainCamera.ToView(target.Position);
        Node.Need<Box>().Offset = new((seen.X - 0.5f) * Screen.Width, (seen.Y - 0.5f) * Screen.Height);
    }

    public void Set(Node t)
    {
        target = t;
        mainCamera = Scenes.Find<Camera>();
    }
}
