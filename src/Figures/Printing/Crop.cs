namespace Figures.Printing;

/// <summary>Part of a performer that a portrait shows: how far below the head's centre its middle lies and how much it sees, both in heads' metres;
/// the distance of its dots and the paper line around it are in pixels of the picture. That has two of them for each unit of the interface: enough for
/// screens of twice its size.</summary>
public sealed record Crop(string Name, int Width, int Height, float Drop, float Tall, float Pitch, float Edge)
{
    /// <summary>Wide ones show both arms whole.</summary>
    public bool IsWide => Width > Height;

    /// <summary>The closest one has no room for hands, unless they are at the face.</summary>
    public bool IsFace => Tall < 0.5f;

    /// <summary>Those that the game asks for.</summary>
    public static readonly Crop[] All =
    [
        new("thumb", 320, 320, 0.045f, 0.40f, 7.2f, 4), new("por", 800, 832, 0.115f, 0.60f, 9, 6),
        new("full", 1860, 1500, 0.255f, 0.98f, 12, 10), new("match", 1860, 1500, 0.30f, 1.06f, 12, 10),
    ];
}
