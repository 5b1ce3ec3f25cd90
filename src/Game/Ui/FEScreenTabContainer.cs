namespace Korvanta.Ui;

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

    /// <summary>With its first tab, before it is seen: the next frame may be long in coming.</summary>
    public void Begin()
    {
        if (_ChildTabbedNavigation != null) _ChildTabbedNavigation.Begin();
    }

    public UIScreen? GetChildScreen() => _ChildTabbedNavigation != null ? _ChildTabbedNavigation.GetCurrentScreenChild() : null;
}
