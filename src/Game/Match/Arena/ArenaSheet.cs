using Engine.Ui;
using Korvanta.Ui.Kit;

namespace Korvanta.Match.Arena;

/// <summary>A place on an arena's sheet, in pixels from its top left.</summary>
public readonly record struct Print(float X, float Y, float Width, float Height)
{
    /// <summary>A little inside, so that neighbours do not bleed in.</summary>
    public (Vector2 Low, Vector2 High) Corners => Width == 0 ? (new Vector2(X, Y) * Unit, new Vector2(X, Y) * Unit)
        : (new Vector2(X + 2, Y + 2) * Unit, new Vector2(X + Width - 2, Y + Height - 2) * Unit);

    const float Unit = 1f / ArenaSheet.Size;

    internal Vector2 From => new(X, Y);
    internal Vector2 Area => new(Width, Height);
    internal Vector2 Middle => new(X + Width / 2, Y + Height / 2);

    /// <summary>One of so many parts side by side.</summary>
    public Print Part(int part, int of) => this with { X = X + part % of * Width / of, Width = Width / of };
}

/// <summary>Everything flat in an arena on one sheet: mat, apron, screen, boards and ramp.</summary>
static class ArenaSheet
{
    public const int Size = 2048;

    public static readonly Print Mat = new(0, 0, 1024, 1024), Screen = new(1024, 0, 1024, 460), Apron = new(0, 1032, 2048, 300), Board = new(0, 1340, 2048, 96),
        Ramp = new(0, 1444, 512, 512), Pad = new(520, 1444, 160, 400), Wall = new(700, 1444, 512, 160);

    /// <summary>White. One point of it: small far things would otherwise fade into their neighbours.</summary>
    public static readonly Print Plain = new(1984, 1984, 0, 0);

    static readonly Color worn = new(139, 135, 152), letters = new(74, 69, 88);

    public static Texture Paint(ArenaVisualsAssets look) => Texture.Drawn(Size, Size, pen =>
    {
        using var down = pen.FromTop(Size);
        var brand = look.Brand;
        pen.Box(Vector2.Zero, new(Size, Size), Ink.Black);
        pen.Box(new(1920, 1920), new(128, 128), Color.White);
        PaintMat(pen, brand);
        Ground(pen, Screen, brand);
        Mark(pen, brand, Screen.Middle - new Vector2(0, 54), 270, Ink.Paper);
        Shout(pen, brand.Name, new(Screen.Middle.X, Screen.Y + 436), 130);
        Ground(pen, Apron, brand);
        pen.Box(Apron.From, new(Apron.Width, 20), Ink.Paper);
        Shout(pen, brand.Name, new(Apron.Middle.X, Apron.Y + 244), 190);
        foreach (var x in (float[])[0.17f, 0.83f]) Mark(pen, brand, new(Apron.Width * x, Apron.Middle.Y + 14), 190, Ink.Paper);
        PaintBoard(pen, look);
        PaintRamp(pen, brand);
        pen.Box(Pad.From, Pad.Area, brand.Main);
        Art.Dots(pen, Pad.From, Pad.Area, brand.Deep, Art.Side.Bottom, 22);
        Mark(pen, brand, Pad.From + new Vector2(80, 96), 110, Ink.Paper);
        pen.Box(Wall.From, new(Wall.Width, 14), brand.Main);
        Write(pen, brand.Name, new(Wall.Middle.X, Wall.Y + 122), 84, brand.Deep, Wall.Width - 40);
    });

    /// <summary>A superstar on the screen beside the stage.</summary>
    public static Texture PaintStar(string name, Brand brand, Texture? portrait) => Texture.Drawn(512, 512, pen =>
    {
        using (pen.FromTop(512)) Art.Field(pen, Vector2.Zero, new(512, 512), brand, new(0.5f, 0.5f), dots: false);
        if (portrait != null)
        {
            var sprite = new Sprite(portrait);
            pen.Picture(sprite, new(16, 40), new(480, 480f * portrait.Height / portrait.Width), Color.White);
            sprite.Destroy();
        }
        using var down = pen.FromTop(512);
        if (portrait == null) Mark(pen, brand, new(256, 210), 300, Ink.Paper);
        pen.Box(new(0, 418), new(512, 94), Ink.Black);
        Write(pen, name.Split(' ')[^1], new(256, 492), 76, Ink.Paper, 480);
    });

    public static void Mark(Pen pen, Brand brand, Vector2 middle, float size, Color ink)
    {
        if (Brand.Of(brand.Name).Name == brand.Name) pen.Icon(brand.Name, middle - new Vector2(size, size) * 0.5f, size, ink);
        else Art.StarAt(pen, middle, size * 0.54f, ink);
    }

    // Worn and grey: a white mat would outshine the performers.
    static void PaintMat(Pen pen, Brand brand)
    {
        var ink = brand.Main.Mix(Ink.Black, 0.25f);
        pen.Box(Mat.From, Mat.Area, worn);
        Art.Dots(pen, Mat.From, Mat.Area, worn.Mix(letters, 0.16f), Art.Side.Bottom, 15, 0.5f);
        pen.Stroke(Outline.Circle(Mat.Middle, 300), ink, 15);
        pen.Stroke(Outline.Circle(Mat.Middle, 278), ink, 5);
        Mark(pen, brand, Mat.Middle, 400, ink);
        foreach (var turn in (int[])[0, 90, 180, 270])
            using (pen.Move(Mat.Middle, turn)) Write(pen, brand.Name, new(0, 468), 84, letters);
    }

    // The lit band along the stands.
    static void PaintBoard(Pen pen, ArenaVisualsAssets look)
    {
        pen.Box(Board.From, Board.Area, look.Brand.Deep.Mix(Ink.Black, 0.2f));
        for (var i = 0; i < 8; i++)
            Write(pen, i % 2 == 0 ? look.Brand.Name : look.Signs[i / 2 % look.Signs.Length], new((i + 0.5f) * 256, Board.Y + 80), 78, i % 2 == 0 ? look.Brand.Hot : Ink.Paper, 236);
    }

    static void PaintRamp(Pen pen, Brand brand)
    {
        for (var i = 0; i < 2; i++)
        {
            var y = Ramp.Y + i * 250 + 40;
            pen.Fill(Outline.Of(new(70, y), new(256, y + 130), new(442, y), new(442, y + 80), new(256, y + 210), new(70, y + 80)), brand.Main.Mix(Ink.Black, 0.25f));
        }
        foreach (var x in (float[])[0, 490]) pen.Box(new(x, Ramp.Y), new(22, Ramp.Height), brand.Hot);
    }

    static void Ground(Pen pen, Print at, Brand brand)
    {
        Art.Field(pen, at.From, at.Area, brand, new(0.5f, 0.4f), dots: false);
        Art.Dots(pen, at.From + new Vector2(0, at.Height * 0.4f), at.Area with { Y = at.Height * 0.6f }, brand.Deep.Mix(Ink.Black, 0.45f), Art.Side.Bottom, 17);
    }

    static void Shout(Pen pen, string text, Vector2 at, float size)
    {
        Write(pen, text, at + new Vector2(size, size) * 0.05f, size, Ink.Black);
        Write(pen, text, at, size, Ink.Paper);
    }

    static void Write(Pen pen, string text, Vector2 at, float size, Color ink, float width = 0) => pen.Text(text.ToUpperInvariant(), at, "Poster", size, ink, 0.5f, width);
}
