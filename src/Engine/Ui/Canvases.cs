namespace Engine.Ui;

/// <summary>The canvases on the screen, as the window draws them above the 3D picture.</summary>
static class Canvases
{
    static readonly List<Canvas> shown = [];

    /// <summary>Whether drawing now would give another picture than last time.</summary>
    public static bool HaveChanged => true;

    /// <summary>Lowest order first. The pen stands at the bottom left, y up, in design units.</summary>
    public static void Draw(Pen pen)
    {
        shown.Clear();
        foreach (var root in Scenes.Roots) root.GetAll(shown);
        shown.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        foreach (var canvas in shown)
            if (canvas.Target == null) Painting.Paint(pen, canvas.Node);
    }
}
