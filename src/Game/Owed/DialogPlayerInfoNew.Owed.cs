namespace Korvanta.Superstars.Team;

public sealed partial class DialogPlayerInfoNew
{
    public void showCappedDialog()
    {
        if (this.player is { } player) GetTopMostScreenManager().OpenDialog<DialogPlayerCapped>(dialog => dialog.Set(player));
    }

    public void OnUpgrade(bool success)
    {
        if (!success) return;
        if (_ImproveAnimation != null) _ImproveAnimation.Trigger("Show");
        App.GameSoundManager.PlayUITrain();
    }
}
