using Korvanta.Match.Flow;

namespace Korvanta.Match.Arena;

// The crowd's cameras. Wide views show more of the stands, and so more flashes; while the player taps there are none.
public sealed partial class ArenaVisualsManager
{
    public enum CameraFlashMode { SmallFlashes, XFlashes }

    const float LongestRun = 8;

    static readonly Curve rate = new([new(0, 0.5f), new(0.12f, 1), new(0.6f, 0.35f), new(1, 0)]);

    CameraFlashMode cameraFlashMode;
    Job? cameraFlashTask;
    bool isQuiet;

    protected override void Shown()
    {
        CameraManager.OnCameraCutDo += OnCameraCut;
        TapMeter.OnTapMeterEnabledDo += OnTapMeterEnabled;
        TapMeter.OnTapMeterDisabledDo += OnTapMeterDisabled;
        IGHUD.OnTapMeterEnabledDo += OnTapMeterEnabled;
        IGHUD.OnTapMeterDisabledDo += OnTapMeterDisabled;
    }

    protected override void Hidden()
    {
        CameraManager.OnCameraCutDo -= OnCameraCut;
        TapMeter.OnTapMeterEnabledDo -= OnTapMeterEnabled;
        TapMeter.OnTapMeterDisabledDo -= OnTapMeterDisabled;
        IGHUD.OnTapMeterEnabledDo -= OnTapMeterEnabled;
        IGHUD.OnTapMeterDisabledDo -= OnTapMeterDisabled;
    }

    /// <param name="duration">0 for as long as it takes.</param>
    public void StartCameraFlashes(float duration, float strength, float delay)
    {
        if (GameplayManager.Instance is var match && match != null && match.ShouldEnsureHighPerformance()) return;
        cameraFlashTask?.Stop();
        cameraFlashTask = Run(Flash());

        Steps Flash()
        {
            if (delay > 0) yield return Wait.Seconds(delay);
            var length = duration > 0 ? duration : LongestRun;
            for (var passed = 0f; passed < length; passed += Clock.Game.Delta)
            {
                SetFlashes(rate.At(passed / length) * strength);
                yield return Wait.Frame;
            }
            SetFlashes(0);
        }
    }

    public void StopCameraFlashes(float delay)
    {
        cameraFlashTask?.Stop();
        cameraFlashTask = Run(Stop());

        Steps Stop()
        {
            if (delay > 0) yield return Wait.Seconds(delay);
            SetFlashes(0);
        }
    }

    void SetFlashes(float strength)
    {
        if (Hall is var hall && hall != null) hall.Flashes = isQuiet ? 0 : strength * (cameraFlashMode == CameraFlashMode.XFlashes ? 1 : 0.6f);
    }

    void OnCameraCut(int cameraCutStage) => cameraFlashMode = cameraCutStage is CameraManager.CAMERA_CUT_STANDARD or CameraManager.CAMERA_CUT_WHIP_TO_CORNER
        or CameraManager.CAMERA_CUT_TAG_PARTNER or CameraManager.CAMERA_CUT_STARTUP2 ? CameraFlashMode.XFlashes : CameraFlashMode.SmallFlashes;

    void OnTapMeterEnabled()
    {
        isQuiet = true;
        SetFlashes(0);
    }

    void OnTapMeterDisabled() => isQuiet = false;
}
