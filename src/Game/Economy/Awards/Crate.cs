namespace Korvanta.Economy.Awards;

/// <summary>A printed crate that can't wait: its lid stands open a crack, and light comes out.</summary>
public sealed class Crate : Drawn
{
    const float Crack = -8, Hinge = 0.14f;

    public Sprite? Sprite { get; set => Change(ref field, value); }

    /// <summary>How far down its lid goes, as a part of the picture.</summary>
    public float Lid { get; set => Change(ref field, value); } = 0.42f;

    public void Show(string picture)
    {
        Sprite = TheSpriteManager.FindSprite(picture);
        Lid = picture switch { "WoodCrate" => 0.325f, "SilverCrate" => 0.455f, "GoldCrate" => 0.545f, _ => 0.42f };
    }

    public override void Draw(Pen pen, Look look)
    {
        if (Sprite == null) return;
        using var down = pen.FromTop(Box.Height);
        var side = Math.Min(Box.Width, Box.Height);
        var (size, seam, hinge) = (new Vector2(side, side), Lid * side, new Vector2(Hinge, Lid) * side);
        // Out of the crack on the far side of the hinge.
        for (var i = 0; i < 6; i++)
        {
            var (way, aside) = (Art.Way(-0.95f + 0.21f * i), Art.Way(-0.95f + 0.21f * i + 0.11f));
            pen.Fill(Outline.Of(hinge, hinge + way * side * 1.6f, hinge + aside * side * 1.6f), Ink.Paper.Of(0.6f));
        }
        using (pen.Clip(Outline.Box(new(-side, seam), size * 3))) pen.Picture(Sprite, Vector2.Zero, size, Ink.White);
        using (pen.Move(hinge, turn: Crack))
        {
            pen.Fill(Outline.Of(Vector2.Zero, new(side * 0.72f, 0), new(side * 0.72f, side * 0.11f)), Ink.Value);
            using (pen.Clip(Outline.Box(new(-side, -side * 2), new(side * 3, side * 2)))) pen.Picture(Sprite, hinge * -1, size, Ink.White);
        }
    }
}
