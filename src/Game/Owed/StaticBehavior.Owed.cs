namespace Korvanta.Match.Arena;

/// <summary>One view that never changes.</summary>
public sealed class StaticBehavior : ICameraBehavior
{
    readonly CameraParameters parameters;

    public StaticBehavior(Vector3 position, Quaternion rotation, float fov = CameraManager.CameraDefaultFov) =>
        parameters = new() { position = position, rotation = rotation, fov = fov };

    public StaticBehavior(Node cameraLocation, float fov = CameraManager.CameraDefaultFov) : this(cameraLocation.Position, cameraLocation.Rotation, fov) { }

    public void Update(float delta) { }
    public CameraParameters GetCurrentParameters() => parameters;
    public void SetCurrentParameters(CameraParameters parameters) { }
}
