namespace Korvanta.Home.Cards;

/// <summary>Six floors of a tower, the player's own in paper.</summary>
public sealed class Tower : Drawn
{
    const int Floors = 6, Below = 2;

    /// <summary>Numbers the floors; 0 leaves them without.</summary>
    public int Floor { get; set => Change(ref field, value); }

    public override void Draw(Pen pen, Look look)
    {
        using var down = pen.FromTop(Box.Height);
        var brand = Brand.Of("Classic");
        var first = Math.Max(1, Floor - Below);
        var own = Floor == 0 ? Below : Floor - first;
        var step = Box.Height * 0.79f / Floors;
        for (var i = 0; i < Floors; i++)
        {
            var size = new Vector2(Box.Width * (0.66f - 0.05f * i), step - 3);
            var from = new Vector2((Box.Width - size.X) / 2, Box.Height - (i + 1) * step);
            pen.Box(from - new Vector2(3, 3), size + new Vector2(6, 6), Ink.Black);
            pen.Box(from, size, i == own ? Ink.Paper : i < own ? brand.Deep : brand.Main);
            var ink = i == own ? Ink.Black : Ink.Paper;
            if (Floor > 0) pen.Text($"{first + i}", from + new Vector2(size.X / 2, size.Y * 0.76f), "Label", step * 0.66f, ink, 0.5f, size.X);
        }
    }
}
