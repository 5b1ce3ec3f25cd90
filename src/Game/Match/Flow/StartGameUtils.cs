namespace Korvanta.Match.Flow;

/// <summary>Stands in until matches can be started.</summary>
public static partial class StartGameUtils
{
    /// <summary>The newcomer has been told that there is no match yet. He gets the home screen instead.</summary>
    public static bool HasDeclined { get; private set; }

    public static void StartTutorialGame()
    {
        HasDeclined = true;
        var menus = UIScreenManager.TopScreenManager;
        if (menus != null)
            menus.OpenDialog<NotOpenYet>(dialog => dialog.Answer = () => menus.OpenScreen(ScreenHome.SCREEN_NAME, true));
    }
}
