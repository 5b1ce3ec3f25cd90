namespace Korvanta.GameServer;

/// <summary>Says that only a new start of the game is left, and makes it.</summary>
public sealed class DialogNetworkRestart : UIDialog_New
{
    public Label _Message = null!;

    public void Set()
    {
        if (NetworkPopupsManager.FullDisk is { } reason) _Message.Text = reason;
    }

    public void OnClickRestart() => App.Reboot();

    /// <summary>Only its button leads on, and nothing beneath hears the key.</summary>
    public override bool OnBackButtonPressed() => true;
}
