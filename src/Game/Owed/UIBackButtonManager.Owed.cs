namespace Korvanta.Ui;

public sealed partial class UIBackButtonManager
{
    public void RegisterOverlayHandler(BackButtonHandler handler) => m_OverlayHandlers.Add(handler);
    public void UnregisterOverlayHandler(BackButtonHandler handler) => m_OverlayHandlers.Remove(handler);
}
