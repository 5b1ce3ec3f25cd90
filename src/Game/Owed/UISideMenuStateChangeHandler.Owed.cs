namespace Korvanta.Ui;

/// <summary>Lets anything animated follow the side menu.</summary>
public sealed class UISideMenuStateChangeHandler : Component
{
    public UIScreenManager m_ScreenManager = null!;
    Animator? m_Animator;

    protected override void Created()
    {
        m_Animator = Node.Get<Animator>();
        m_ScreenManager.SideMenuStateChange += OnStateChange;
    }

    protected override void Destroyed()
    {
        if (!ReferenceEquals(m_ScreenManager, null)) m_ScreenManager.SideMenuStateChange -= OnStateChange;
    }

    void OnStateChange(bool open) => m_Animator?.Trigger(open ? "Open" : "Close");
}
