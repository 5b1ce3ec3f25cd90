namespace Korvanta.Home;

public sealed partial class StaticTopBar
{
    public void OnClickNavButton()
    {
        if (!User.UserHelpData.TowerEventSecondRosterAutofill.Completed) return;
        App.GameSoundManager.PlayUISlide();
        SetMenuOpen(!isMenuOpen);
    }

    public void OnClickBackButton()
    {
        App.GameSoundManager.PlayUIBack();
        _ScreenManager.OpenScreen(ScreenHome.SCREEN_NAME, true);
    }

    public void OpenDialogPurchaseResources() => OpenStore("ScreenStoreDrafts");
}
