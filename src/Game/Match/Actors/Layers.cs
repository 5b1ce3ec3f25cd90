namespace Korvanta.Match.Actors;

/// <summary>The layers of nodes that drawing and ray casts tell apart.</summary>
public static class Layers
{
    public const int Default = 0, Player = 8;
}
