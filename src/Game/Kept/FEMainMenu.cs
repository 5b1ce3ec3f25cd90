namespace Korvanta.Home;

public sealed partial class FEMainMenu
{
    public void ScheduleTieredSpenderNotifications() { }
    public void OpenDialogFavoriteTeam() { }
    public void SetupFavoriteTeamLogo() { }
    public void ChangeTeam() { }
}
