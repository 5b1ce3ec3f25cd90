namespace Figures.Printing;

/// <summary>Part of a performer that a portrait shows: how far below the head's centre its middle lies and how much it sees, both in heads' metres;
/// the distance of its dots and the paper line around it are in pixels of the picture.</summary>
public sealed record Crop(string Name, int Width, int Height, float Drop, float Tall, float Pitch, float Edge)
{
    /// <summary>Wide ones show both arms whole.</summary>
    public bool IsWide => Width > Height;

    /// <summary>The closest one has no room for hands, unless they are at the face.</summary>
    public bool IsFace => Tall < 0.5f;

    /// <summary>Those that the game asks for.</summary>
    public static readonly Crop[] All =
    [
        new("thumb", 160, 160, 0.045f, 0.40f, 3.6f, 2), new("por", 400, 416, 0.115f, 0.60f, 4.5f, 3),
        new("full", 930, 750, 0.255f, 0.98f, 6, 5), new("match", 930, 750, 0.30f, 1.06f, 6, 5),
    ];
}
