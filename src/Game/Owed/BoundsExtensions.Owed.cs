namespace Korvanta.Match.Arena;

/// <summary>Boxes as they look from the front.</summary>
public static class BoundsExtensions
{
    /// <summary>Its edges belong to it.</summary>
    public static bool Contains2D(this (Vector3 Min, Vector3 Max) bounds, Vector2 point) =>
        bounds.Min.X <= point.X && point.X <= bounds.Max.X && bounds.Min.Y <= point.Y && point.Y <= bounds.Max.Y;
}
