namespace Korvanta.GameServer;

/// <summary>Covers the screen while the server is awaited.</summary>
public sealed class DialogNetworkProgress : UIDialog_New
{
    const float Patience = 0.3f;

    public Node _Plate = null!;

    public void Set() { }

    // Quick answers don't flicker.
    public override void OnInit() => After(Patience, () => _Plate.Active = true, Clock.Real);

    // A template that came late may open it after the wait is over.
    public override void OnUpdate()
    {
        if (!NetworkPopupsManager.IsWaiting) Node.Destroy();
    }
}
