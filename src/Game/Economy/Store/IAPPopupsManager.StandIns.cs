using static Korvanta.Tevlin.Localization;

namespace Korvanta.Economy.Store;

// Popups whose own dialogs are still being built. A member goes when its dialog is there.
public static partial class IAPPopupsManager
{
    public static void ShowIAPRewardsInProgressPopup(Action? continueCallback, Action? tryAgainCallback) =>
        ShowDialog2Choices(GetString("Your reward is on its way."), GetString("TRY AGAIN"), GetString("CONTINUE"), tryAgainCallback, continueCallback);

    public static void ShowDialogGetFreeStuff(bool openOfferwall) => _UIScreenManager?.OpenDialog<DialogFreeGold>(dialog =>
    {
        dialog.Show();
        if (openOfferwall) dialog.OfferwallPressed();
    });

    public static void HideIAPRewardsInProgressPopup() => _UIScreenManager?.CloseDialog(nameof(UIDialog2Choices), true);
}

/// <summary>Ways to earn gold without paying.</summary>
public sealed partial class DialogFreeGold : NotOpenYet
{
    public void Show() { }
    public void OfferwallPressed() { }
}
