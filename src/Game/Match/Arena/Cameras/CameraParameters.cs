namespace Korvanta.Match.Arena;

/// <summary>Where a camera stands, which way it looks and how wide it sees.</summary>
public sealed class CameraParameters
{
    public Vector3 position;
    public Quaternion rotation = Quaternion.Identity;
    public float fov = CameraManager.CameraDefaultFov;

    float? shadowDistanceOverride;

    /// <summary>That of the quality, unless this view asks for its own.</summary>
    public float shadowDistance
    {
        get => shadowDistanceOverride ?? QualityManager.OrigShadowDistance;
        set => shadowDistanceOverride = value;
    }

    public static CameraParameters Lerp(CameraParameters first, CameraParameters second, float coef) => new()
    {
        position = Vector3.Lerp(first.position, second.position, coef), rotation = Quaternion.Lerp(first.rotation, second.rotation, coef), fov = Maths.Lerp(first.fov, second.fov, coef),
    };

    public void LookAt(Vector3 point) => rotation = Quaternion.Look(point - position);

    /// <summary>From a place beside the point.</summary>
    public void LookAt(Vector3 point, Vector3 offset) => (position, rotation) = (point + offset, Quaternion.Look(offset * -1));

    public void Set(CameraParameters parameters) => (position, rotation, fov) = (parameters.position, parameters.rotation, parameters.fov);
}

public static class CameraExtensions
{
    /// <summary>What a camera without perspective sees: its middle and its size.</summary>
    public static (Vector3 Centre, Vector3 Size) OrthographicBounds(this Camera camera)
    {
        if (camera.View > 0)
        {
            ADebug.LogWarning($"The camera {camera.Node.Name} is not Orthographic!");
            return default;
        }
        var (place, height) = (camera.Node.Position, camera.Extent * 2);
        return (place with { Z = 0 }, new(height * Screen.Width / Screen.Height, height, 0));
    }

    public static bool IsInViewport(this Camera camera, Vector3 position) => camera.ToView(position) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 };
}
