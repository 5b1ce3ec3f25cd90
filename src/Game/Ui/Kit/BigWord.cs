namespace Korvanta.Ui.Kit;

/// <summary>One word, as large as its box lets it be, in the depth of a brand: the ground of a poster.</summary>
public sealed class BigWord : Drawn
{
    /// <summary>Height of the capitals, as a part of the type size.</summary>
    const float Capitals = 0.86f;

    public string Word { get; set => Change(ref field, value); } = "";
    public string Brand { get; set => Change(ref field, value); } = "Fen";

    public override void Draw(Pen pen, Look look)
    {
        if (Word == "") return;
        var word = Word.ToUpperInvariant();
        var size = Math.Min(Box.Height / Capitals, Box.Width * 100 / pen.Measure(word, "Poster", 100));
        using var down = pen.FromTop(Box.Height);
        pen.Text(word, new(Box.Width / 2, (Box.Height + size * Capitals) / 2), "Poster", size, Kit.Brand.Of(Brand).Deep.Mix(Ink.Black, 0.62f), 0.5f);
    }
}
