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
    protected override void OnStart() => OpenScreen("LaunchActions", false);

    protected override void OnExit()
    {
        if (SceneLoad.FrontEndScreenManager == this || ReferenceEquals(SceneLoad.FrontEndScreenManager, this)) Serve(null);
    }

    static void Serve(UIScreenManager? manager)
    {
        NetworkPopupsManager._UIScreenManager = manager;
        SceneLoad.FrontEndScreenManager = manager;
    }
}
