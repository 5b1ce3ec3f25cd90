namespace Korvanta.Match.Arena;

/// <summary>Circles the wrestlers while they are introduced.</summary>
public sealed class WrestlersIntroBehavior(Vector3 targetToLookAt) : ICameraBehavior
{
    public const float fMaxRotationCameraSpeedForCloseup = 6;

    const float FirstAngle = 45;

    static readonly Vector3 CamToFieldOffsetFlatAngleCloseup = new(4, 5, -8);

    readonly CameraParameters parameters = new() { shadowDistance = 130 };
    float angleY = FirstAngle;

    public Vector3 TargetToLookAt { get; set; } = targetToLookAt;

    /// <summary>Degrees a second; only that about y counts.</summary>
    public Vector3 closeupAngleSpeed { get; set; } = new(0, fMaxRotationCameraSpeedForCloseup, 0);

    public void Update(float delta)
    {
        if (closeupAngleSpeed == Vector3.Zero) return;
        angleY += closeupAngleSpeed.Y * delta;
        parameters.LookAt(TargetToLookAt, Quaternion.Turn(Vector3.Up, angleY - FirstAngle) * (Vector3.Up + CamToFieldOffsetFlatAngleCloseup));
    }

    public CameraParameters GetCurrentParameters() => parameters;
    public void SetCurrentParameters(CameraParameters parameters) => this.parameters.Set(parameters);
}
