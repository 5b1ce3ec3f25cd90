namespace Korvanta.Home.Settings;

public sealed partial class DialogAboutNew
{
    public void OnClickNo() => CloseSelf();
}
