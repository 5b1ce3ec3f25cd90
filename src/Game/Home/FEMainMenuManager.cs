namespace Korvanta.Home;

/// <summary>The one screen manager of the menus. While it lives, all popups of the game open on it.</summary>
public sealed class FEMainMenuManager : UIScreenManager
{
    public Node m_ScreenLayer = null!, m_MenuLayer = null!, m_DialogLayer = null!, m_NetworkDialogLayer = null!;

    protected override void OnAwake()
    {
        Init(new(m_ScreenLayer, m_DialogLayer, m_MenuLayer, m_NetworkDialogLayer));
        Serve(this);
    }

    /// <summary>The launch step finishes what was left open, then shows home.</summary>
    protected override void OnStart()
    {
        AppManager.Instance.SetScreenManagerForDeeplinks(this);
        CreateOverlay<FEMainMenu>(FEMainMenu.SCREEN_NAME, menu => menu.Connect(this));
        OpenScreen(LaunchActions.SCREEN_NAME, false);
    }

    protected override void OnExit()
    {
        // The next scene's manager may stand already.
        if (!ReferenceEquals(SceneLoad.FrontEndScreenManager, this)) return;
        AppManager.Instance?.SetScreenManagerForDeeplinks(null);
        TheSpriteManager.Clear();
        Serve(null);
    }

    static void Serve(UIScreenManager? manager)
    {
        ServePopups(manager);
        SceneLoad.FrontEndScreenManager = manager;
    }
}
