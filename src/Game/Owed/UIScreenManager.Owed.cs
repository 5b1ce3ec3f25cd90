namespace Korvanta.Ui;

public partial class UIScreenManager
{
    public void OpenOverlay(string screen_name, bool animate)
    {
        var overlay = FindOverlay(screen_name);
        if (overlay == null) return;
        overlay.AnimateOpen(animate);
        OpenOverlayEvent?.Invoke();
    }

    public void DestroyOverlay(string screen_name)
    {
        var overlay = FindOverlay(screen_name);
        if (overlay == null) return;
        m_CurrentOverlay.Remove(overlay);
        overlay.Node.Destroy();
        CanvasSafeZoneResizer.Instance?.ScreenClose(m_CurrentScreen, m_CurrentDialog, m_CurrentOverlay, m_NetworkProgressDialog);
    }
}
