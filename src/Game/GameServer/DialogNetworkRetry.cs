namespace Korvanta.GameServer;

/// <summary>Says that a call has failed, and sends it again.</summary>
public sealed class DialogNetworkRetry : UIDialog_New
{
    public Label _Message = null!;

    Action? _callback;

    public void Set(Action? callback)
    {
        _callback = callback;
        if (NetworkPopupsManager.FullDisk is { } reason) _Message.Text = reason;
    }

    /// <summary>Only its button leads on, and nothing beneath hears the key.</summary>
    public override bool OnBackButtonPressed() => true;

    public void OnClickRetry()
    {
        _callback?.Invoke();
        CloseSelf();
    }
}
