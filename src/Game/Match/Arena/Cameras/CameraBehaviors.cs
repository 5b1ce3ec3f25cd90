namespace Korvanta.Match.Arena;

/// <summary>Works out a view frame by frame. It always gives the same object, so whoever keeps it sees what becomes of it.</summary>
public interface ICameraBehavior
{
    void Update(float delta);
    CameraParameters GetCurrentParameters();

    /// <summary>The view that it takes over from.</summary>
    void SetCurrentParameters(CameraParameters parameters);
}

/// <summary>From one view to another in a given time. It begins in the frame after the delay has run out.</summary>
public class MoveAndRotateBehavior : ICameraBehavior
{
    public enum MovementType { LINEAR, SMOOTHSTEP, SMOOTHDAMP, PING_PONG }

    protected readonly CameraParameters parameters = new();
    protected Vector3 startPos, endPos;
    protected Quaternion startRot = Quaternion.Identity, endRot = Quaternion.Identity;
    protected float duration, delay;
    protected MovementType movementType = MovementType.SMOOTHSTEP;
    float camLerpVal, camVel, camTime;

    public MoveAndRotateBehavior() { }

    public MoveAndRotateBehavior(Vector3 startPos, Quaternion startRot, Vector3 endPos, Quaternion endRot, float duration, float delay = 0, MovementType movementType = MovementType.SMOOTHSTEP) =>
        (this.startPos, this.startRot, this.endPos, this.endRot, this.duration, this.delay, this.movementType) = (startPos, startRot, endPos, endRot, duration, delay, movementType);

    /// <summary>The progress at which it begins.</summary>
    public float startNormalizedTime { get; set; }

    public void Update(float delta)
    {
        if (delay <= 0) camTime += delta;
        delay = Math.Max(0, delay - delta);
        var t = startNormalizedTime + (duration > 0 ? camTime / duration : 1);
        camLerpVal = movementType switch
        {
            MovementType.LINEAR => Math.Clamp(t, 0, 1),
            MovementType.SMOOTHSTEP => Maths.SmoothStep(t),
            MovementType.SMOOTHDAMP => Maths.Follow(camLerpVal, 1, ref camVel, t, delta),
            _ => Maths.SmoothStep(1 - Math.Abs(t % 2 - 1)),
        };
        (parameters.position, parameters.rotation) = (Vector3.Lerp(startPos, endPos, camLerpVal), Quaternion.Lerp(startRot, endRot, camLerpVal));
    }

    public CameraParameters GetCurrentParameters() => parameters;
    public void SetCurrentParameters(CameraParameters parameters) { }
}

/// <summary>The hall before the match.</summary>
public sealed class PreGameBehavior : MoveAndRotateBehavior
{
    public enum Type { STADIUM_AERIAL }

    readonly CameraManager? cameraManager;

    public PreGameBehavior(Type type = Type.STADIUM_AERIAL)
    {
        cameraManager = GameplayManager.Instance != null ? GameplayManager.Instance.cameraManager : null;
        var place = type == Type.STADIUM_AERIAL ? CameraManager.Locations?.ZRW_VirtualCameras.ElementAtOrDefault(CameraManager.CAMERA_CUT_STARTUP) : null;
        if (place == null) return;
        startPos = endPos = place.Position;
        startRot = endRot = place.Rotation;
        (movementType, duration) = (MovementType.LINEAR, 9);
        var shot = place.Get<Shot>();
        if (shot != null) parameters.fov = shot.View;
    }

    /// <summary>How far a wider picture may turn without showing more at its edge.</summary>
    public float GetAspectAdjustedCameraRotYOffset() => (Screen.Width / Screen.Height - 0.5625f) * (cameraManager != null ? cameraManager.camera.View : parameters.fov) * 0.5f;
}

public sealed class StaticBehavior : ICameraBehavior
{
    readonly CameraParameters parameters;

    public StaticBehavior(Vector3 position, Quaternion rotation, float fov = CameraManager.CameraDefaultFov) => parameters = new() { position = position, rotation = rotation, fov = fov };
    public StaticBehavior(Node cameraLocation, float fov = CameraManager.CameraDefaultFov) : this(cameraLocation.Position, cameraLocation.Rotation, fov) { }

    public void Update(float delta) { }
    public CameraParameters GetCurrentParameters() => parameters;
    public void SetCurrentParameters(CameraParameters parameters) { }
}

/// <summary>Circles the wrestlers while they are introduced.</summary>
public sealed class WrestlersIntroBehavior(Vector3 targetToLookAt) : ICameraBehavior
{
    static readonly Vector3 from = new(4, 6, -8);

    readonly CameraParameters parameters = new() { shadowDistance = 130 };
    float angle;

    public Vector3 TargetToLookAt { get; set; } = targetToLookAt;

    /// <summary>Degrees a second.</summary>
    public float Speed { get; set; } = 6;

    public void Update(float delta)
    {
        if (Speed == 0) return;
        angle += Speed * delta;
        parameters.LookAt(TargetToLookAt, Quaternion.Turn(Vector3.Up, angle) * from);
    }

    public CameraParameters GetCurrentParameters() => parameters;
    public void SetCurrentParameters(CameraParameters parameters) => this.parameters.Set(parameters);
}

/// <summary>Leaves the camera to the set-up of the present cut, aimed at the two in the ring.</summary>
public sealed class FollowWrestlerBehavior : ICameraBehavior
{
    readonly CameraParameters parameters = new();
    Player? _UserWrestler, _OpponentWrestler;

    public FollowWrestlerBehavior(TargetGroup targetGroup) => Setup(targetGroup);

    public void Setup(TargetGroup targetGroup)
    {
        var cameras = CameraManager.Instance!;
        cameras.CameraShakeSource?.Enabled = true;
        if (cameras.CurrentStageForCameraCut == CameraManager.CAMERA_CUT_TAG_PARTNER) SetupForTagInOut();
        else SetupWrestlersToTarget(GameplayManager.Instance!.fieldingManager.ActiveUserPlayer, GameplayManager.Instance.fieldingManager.ActiveOpponentPlayer);
    }

    /// <summary>Who comes in joins the one who goes out.</summary>
    public void SetupForTagInOut()
    {
        var (user, opponent) = (GameplayManager.Instance!.fieldingManager.ActiveUserPlayer, GameplayManager.Instance.fieldingManager.ActiveOpponentPlayer);
        if (_UserWrestler != user) _OpponentWrestler = user;
        else if (_UserWrestler != opponent) _UserWrestler = opponent;
        SetupWrestlersToTarget(_UserWrestler, _OpponentWrestler);
    }

    public void SetupWrestlersToTarget(Player? wrestler1, Player? wrestler2)
    {
        (_UserWrestler, _OpponentWrestler) = (wrestler1, wrestler2);
        var cameras = CameraManager.Instance!;
        cameras.Aim(wrestler1?.Node, wrestler2?.Node);
        cameras.SetupVirtualCamera(cameras.CurrentStageForCameraCut);
        var place = cameras.CameraLocations.ZRW_VirtualCameras.ElementAtOrDefault(cameras.CurrentStageForCameraCut);
        if (place == null) return;
        (parameters.position, parameters.rotation) = (cameras.GetCurrentCameraPosition(), place.Rotation);
        var shot = place.Get<Shot>();
        if (shot != null) parameters.fov = shot.View;
    }

    public void Update(float delta) { }
    public CameraParameters GetCurrentParameters() => parameters;
    public void SetCurrentParameters(CameraParameters parameters) => this.parameters.Set(parameters);
}

/// <summary>Holds on to the view that it is given.</summary>
public sealed class FreezeBehavior : ICameraBehavior
{
    CameraParameters parameters = new();

    public void Update(float delta) { }
    public CameraParameters GetCurrentParameters() => parameters;
    public void SetCurrentParameters(CameraParameters parameters) => this.parameters = parameters;
}
