namespace Korvanta.Match.Arena;

/// <summary>What a camera sees.</summary>
public static partial class CameraExtensions
{
    public static bool IsInViewport(this Camera camera, Vector3 position) => camera.ToView(position) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 };
}
