namespace Engine.Ui;

/// <summary>In which order, and from where, the parts of something that opens come into view.</summary>
static class Entrance
{
    /// <summary>Units below its place in which a part begins.</summary>
    public const float Rise = 26;

    /// <summary>Shares of the arrival that one part takes, and that the last waits for the first.</summary>
    const float Length = 0.55f, Spread = 1 - Length;

    /// <summary>What has a ground of its own comes as one. What fills most of the screen is the ground for others.</summary>
    public static bool IsPart(Node node, Look look) =>
        node.Box!.Laid is var size && size.X * size.Y < 0.35f * Screen.Width * Screen.Height
        && (look.Painter != "" || look.HasFace || node.Get<Drawn>() != null);

    /// <summary>What is left of its way, from 1 to 0. Those on the left come first, and those above before those below.</summary>
    public static float Rest(Node node, float arrival)
    {
        var box = node.Box!;
        var middle = Canvases.Origin(node) + box.Spot + box.Laid * 0.5f;
        var place = 0.7f * middle.X / Screen.Width + 0.3f * (1 - middle.Y / Screen.Height);
        var rest = 1 - Math.Clamp((arrival - Spread * Math.Clamp(place, 0, 1)) / Length, 0, 1);
        return rest * rest * rest;
    }
}
