namespace Korvanta.Match.Arena;

/// <summary>A place on one of an arena's sheets, in pixels from its top left.</summary>
public readonly record struct Print(Vector2 Sheet, float X, float Y, float Width, float Height)
{
    const float Inset = 2;

    /// <summary>All of whatever picture is shown.</summary>
    public static readonly Print Whole = new(new(1024, 1024), 0, 0, 1024, 1024);

    /// <summary>A little inside, so that neighbours do not bleed in. Without a size it is one point: small far things keep their colour.</summary>
    public (Vector2 Low, Vector2 High) Corners
    {
        get
        {
            var inset = Width == 0 ? Vector2.Zero : new(Width >= Sheet.X ? 0 : Inset, Inset);
            Vector2 unit = new(1 / Sheet.X, 1 / Sheet.Y);
            return ((From + inset) * unit, (From + Area - inset) * unit);
        }
    }

    internal Vector2 From => new(X, Y);
    internal Vector2 Area => new(Width, Height);
    internal Vector2 Middle => From + Area * 0.5f;

    /// <summary>Its middle alone.</summary>
    internal Print Point => new(Sheet, Middle.X, Middle.Y, 0, 0);

    /// <summary>One of so many parts side by side.</summary>
    public Print Part(int part, int of) => this with { X = X + part % of * Width / of, Width = Width / of };
}
