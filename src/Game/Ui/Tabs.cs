namespace Korvanta.Ui;

/// <summary>A tab: a toggle that opens its screen in the strip it belongs to.</summary>
public class UITab : Component
{
    /// <summary>None for a tab that changes something within its screen.</summary>
    public UITabbedNavigation? _TabbedNavigation;
    public string _TargetScreen { get; set; } = "";
    bool _ToggleState;

    public void OnToggle(bool toggle)
    {
        if (toggle && !_ToggleState) OnToggleAction();
        _ToggleState = toggle;
    }

    public virtual void OnToggleAction()
    {
        if (_TargetScreen == "" || _TabbedNavigation == null) return;
        _TabbedNavigation.OpenScreen(_TargetScreen, true);
        AppManager.Instance?.GameSoundManager.PlayUITab();
    }

    public void ForceToggleOn(bool do_action)
    {
        if (Node.Get<Toggle>() is not { } toggle) return;
        // Without the action the toggle must not open its screen while it is being switched on.
        if (!do_action) _ToggleState = true;
        toggle.IsOn = true;
        if (do_action && !_ToggleState) OnToggleAction();
        _ToggleState = true;
    }

    public bool Is(string screen) => _TargetScreen == screen;
}

/// <summary>The tab strip of a screen, a screen manager of its own: its screen is the content of the chosen tab.</summary>
public class UITabbedNavigation : UIScreenManager
{
    public UIScreen m_ParentScreen = null!;
    public Node m_ScreenLayer = null!;
    public UITab? m_StartTab;
    UIScreenQueue? m_ScreenQueue;

    protected override void OnAwake() => Init(new(m_ScreenLayer, m_ScreenLayer, null, null));

    protected override void OnStart()
    {
        SetParentScreenManager(m_ParentScreen.GetScreenManager());
        if (m_StartTab == null) return;
        var isFree = m_ScreenQueue is not { Count: > 0 };
        m_StartTab.ForceToggleOn(isFree);
        if (!isFree) OpenScreenQueue(m_ScreenQueue, false);
    }

    public void OpenScreen(string screen) => OpenScreen(screen, false);

    public void OnClickMilestoneRequest(string requestName) => AppManager.RevSDKMilestoneContentRequest(requestName, requestName);

    public void SetStartTab(string screen_name)
    {
        var tabs = new List<UITab>();
        Node.GetAll(tabs);
        m_StartTab = tabs.Find(tab => tab.Is(screen_name));
    }

    public void SetQueue(UIScreenQueue? q)
    {
        if (q is not { Count: > 0 }) return;
        SetStartTab(q.Peek());
        m_ScreenQueue = q;
    }
}

/// <summary>A screen that holds a tab strip.</summary>
public class FEScreenTabContainer : UIScreen, UIScreenQueueIFace
{
    public UITabbedNavigation? _ChildTabbedNavigation;

    public void SetStartTab(string screen_name)
    {
        if (_ChildTabbedNavigation != null) _ChildTabbedNavigation.SetStartTab(screen_name);
    }

    public virtual void SetQueue(UIScreenQueue q)
    {
        if (_ChildTabbedNavigation != null) _ChildTabbedNavigation.SetQueue(q);
    }

    public UIScreen? GetChildScreen() => _ChildTabbedNavigation != null ? _ChildTabbedNavigation.GetCurrentScreenChild() : null;
}
