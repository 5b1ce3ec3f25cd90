using Korvanta.Kem.Plugins.Tressle;
using Korvanta.Kem.Plugins.Tressle.Json;
using Korvanta.Platform.Device;

namespace Korvanta.Plek.KemAppTracking.Implementation;

/// <summary>Hands events to the device's app-tracking plug-in.</summary>
public sealed class AndroidAppTracking : Component, IKemAppTracking
{
    DeviceObject? mJavaObject, javaUtil;

    public void Init(string? jsonConfig)
    {
        using var factory = JniUtils.Instantiate("AppTrackingFactory");
        mJavaObject = JniUtils.CallSafe<DeviceObject>(factory, "createAppTracking", jsonConfig ?? "");
        javaUtil = JniUtils.FindClass("AppTrackingUtil");
    }

    public void Dispose() => Remove();

    protected override void Destroyed()
    {
        if (mJavaObject != null) JniUtils.CallSafe(mJavaObject, "destroy");
        mJavaObject?.Dispose();
        javaUtil?.Dispose();
    }

    protected override void AppPaused(bool paused) => JniUtils.CallSafe(mJavaObject!, paused ? "onPause" : "onResume");

    public void LogEvent(string? eventName) => JniUtils.CallSafe(mJavaObject!, "logEvent", eventName ?? "");

    public void LogEvent(string? eventName, Dictionary<string, object?>? extra) =>
        JniUtils.CallStaticSafe(javaUtil!, "logEvent", mJavaObject, eventName ?? "", extra == null ? null : JsonUtil.ToJson(extra));

    public void TrackRevenueInUsd(decimal price) => JniUtils.CallSafe(mJavaObject!, "trackRevenueInUsd", (double)price);
    public void SetPushToken(string? pushNotificationsToken) => JniUtils.CallSafe(mJavaObject!, "setPushToken", pushNotificationsToken ?? "");
}
