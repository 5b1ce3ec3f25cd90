namespace Korvanta.Ui.Kit;

/// <summary>The overall rating in a ring of gear levels.</summary>
public sealed class Rating : Drawn
{
    public int Overall { get; set => Change(ref field, value); }
    public int Gear { get; set => Change(ref field, value); }

    protected override Vector2 Natural(Look look) => new(54, 54);

    public override void Draw(Pen pen, Look look)
    {
        using var down = pen.FromTop(Box.Height);
        Draw(pen, new(Box.Width / 2, Box.Height / 2), Math.Min(Box.Width, Box.Height) / 2, Overall.ToString(), Gear, ink: Box.Is("wrong") ? Ink.Alert : null);
    }

    internal static void Draw(Pen pen, Vector2 middle, float radius, string text, int gear, int of = 12, Color? ink = null)
    {
        pen.Disc(middle, radius, Ink.Black);
        var (ring, line) = (radius * 0.84f, radius * 0.17f);
        for (var i = 0; i < of; i++)
            pen.Stroke(new Outline().Arc(middle, ring, -90 + i * 360f / of + 4, 360f / of - 8), i < gear ? Ink.Energy : Ink.Line, line);
        pen.Text(text, middle + new Vector2(0, radius * 0.27f), "Poster", radius * 0.72f, ink ?? Ink.Paper, 0.5f, radius * 1.38f);
    }
}
