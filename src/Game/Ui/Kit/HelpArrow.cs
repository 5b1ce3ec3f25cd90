namespace Korvanta.Ui.Kit;

/// <summary>The arrow of the helps: in Go, pointing down.</summary>
public sealed class HelpArrow : Drawn
{
    protected override Vector2 Natural(Look look) => new(64, 76);

    public override void Draw(Pen pen, Look look)
    {
        var (wide, high) = (Box.Width, Box.Height);
        var shape = Outline.Of(new(wide / 2, 3), new(wide - 3, high * 0.46f), new(wide * 0.7f, high * 0.46f), new(wide * 0.7f, high - 3),
            new(wide * 0.3f, high - 3), new(wide * 0.3f, high * 0.46f), new(3, high * 0.46f));
        using (pen.Move(new(4, -4))) pen.Fill(shape, Ink.Black);
        pen.Stroke(shape, Ink.Black, 7);
        pen.Fill(shape, Ink.Go);
    }
}

/// <summary>The ring that must be filled to get out of a pin.</summary>
public sealed class KickOutRing : Drawn
{
    /// <summary>How much of it is filled, 0 to 1.</summary>
    public float Part { get; set => Change(ref field, value); }

    protected override Vector2 Natural(Look look) => new(130, 130);

    public override void Draw(Pen pen, Look look)
    {
        const int Cells = 10;
        using var down = pen.FromTop(Box.Height);
        var middle = new Vector2(Box.Width, Box.Height) * 0.5f;
        var radius = Math.Min(middle.X, middle.Y);
        pen.Disc(middle, radius, Ink.Black);
        for (var i = 0; i < Cells; i++)
            pen.Stroke(new Outline().Arc(middle, radius * 0.8f, -90 + i * 360f / Cells + 3, 360f / Cells - 6), i < Part * Cells ? Ink.Alert : Ink.Line, radius * 0.24f);
        pen.Icon("fist", middle - new Vector2(radius, radius) * 0.36f, radius * 0.72f, Ink.Paper);
    }
}
