namespace Engine.World;

/// <summary>A part of a texture, in shares of its size from the top left.</summary>
public readonly record struct Patch(float X, float Y, float Width, float Height)
{
    public static readonly Patch Whole = new(0, 0, 1, 1);
}
