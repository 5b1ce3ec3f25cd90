namespace Korvanta.Home.Settings;

public sealed partial class MMSettings
{
    public void AppleConnectAccountCallback(bool success) => OnConnected(success, "Sign in with Apple failed!");

    public void OnClickHaptic(bool turnON)
    {
        SavePreference("haptic", turnON);
        ShowSwitch(_HapticOn, _HapticOff, turnON);
        App.InitHaptic();
    }

    public void OnClickTwitter() => LocalizationManager.Instance.OpenPage(Config.CommunityURL);
    public void OnClickLikeUsFacebook() => LocalizationManager.Instance.OpenPage(Config.CommunityURL);
}
