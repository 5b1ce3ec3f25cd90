namespace Korvanta.Ui;

/// <summary>What comes first whenever the menus open: the end of the match just played, else home.</summary>
public sealed partial class LaunchActions : UIScreen
{
    public override void OnInit() => After(0.01f, () => m_ScreenManager.OpenScreen("ScreenHome", true));
}
