namespace Korvanta.Home;

public sealed partial class FEMainMenu
{
    public void ScheduleTieredSpenderNotifications() { }
    public void OpenDialogFavoriteTeam() { }
    public void SetupFavoriteTeamLogo() { }
    public void ChangeTeam() { }

    /// <summary>Takes back what was planned; the app object plans the notices of events anew.</summary>
    public void SchedulePrimeEventNotifications()
    {
        if (App.Configuration.LocalNotificationConfig?.LocalNotificationScheduler is not { } scheduler) return;
        foreach (var type in new[]
        {
            LocalNotificationCreationData.LocalNotificationType.PrimeEventStart, LocalNotificationCreationData.LocalNotificationType.PrimeEventEnd,
            LocalNotificationCreationData.LocalNotificationType.ClubEventStart, LocalNotificationCreationData.LocalNotificationType.ClubEventEnd,
        }) scheduler.CancelAllScheduledLocalNotificationsOfType(type);
    }
}
