namespace Korvanta.Ui.Badges;

public sealed partial class MenuAlertItem
{
    public void SetupLockedAlert() => Setup(true, null, null, null, null);
    public void SetupNewAlert() => Setup(false, null, null, "New!", null);
    public void SetupCollectAlert() => Setup(false, null, null, null, "Collect");
}
