namespace Engine.Ui;

/// <summary>In which order, and from where, the parts of something that opens rise into their places.</summary>
static class Entrance
{
    const float Rise = 34;

    /// <summary>Shares of the arrival that one part takes, and that the last waits for the first.</summary>
    const float Length = 0.55f, Spread = 1 - Length;

    /// <summary>What has a ground of its own comes as one. What fills most of the screen is the ground for others.</summary>
    public static bool IsPart(Node node, Look look) =>
        node.Box!.Laid is var size && size.X * size.Y < 0.35f * Screen.Width * Screen.Height
        && (look.Painter != "" || look.HasFace || node.Get<Drawn>() != null);

    /// <summary>How far below its place it still is. Those on the left arrive first, and those above before those below.
    /// All can be seen from the first picture on, however long the next one takes.</summary>
    public static float Below(Node node, float arrival)
    {
        var box = node.Box!;
        var middle = Canvases.Origin(node) + box.Spot + box.Laid * 0.5f;
        var place = Math.Clamp(0.7f * middle.X / Screen.Width + 0.3f * (1 - middle.Y / Screen.Height), 0, 1);
        var rest = 1 - Math.Clamp((arrival - Spread * place) / Length, 0, 1);
        return Rise * rest * rest * rest;
    }
}
