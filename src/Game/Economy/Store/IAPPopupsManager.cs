namespace Korvanta.Economy.Store;

/// <summary>Popups around buying and getting. Between two scenes nothing is shown.</summary>
public static partial class IAPPopupsManager
{
    /// <summary>The manager of the scene that stands.</summary>
    public static UIScreenManager? _UIScreenManager { get; set; }

    public static void ShowIAPInProgressPopupNew(string text, bool showOk, bool showClose) =>
        _UIScreenManager?.OpenDialog<DialogGenericMessage>(dialog => dialog.Setup("", text, showOk, showClose));

    /// <summary>Closes the oldest message: a result may stand above the progress that it ends.</summary>
    public static void HideIAPInProgressPopup() => _UIScreenManager?.CloseDialog(nameof(DialogGenericMessage), true);

    public static void ShowIAPNotificationPopup(string text) => ShowIAPInProgressPopupNew(text, true, false);

    public static void ShowGenericMessagePopup(string text, Action? onClose) =>
        _UIScreenManager?.OpenDialog<DialogGenericMessage>(dialog => dialog.SetupWithCallback("", text, true, false, onClose));

    public static void ShowDialog2Choices(string text, string choice1, string choice2, Action? choice1action, Action? choice2action) =>
        _UIScreenManager?.OpenDialog<UIDialog2Choices>(dialog => dialog.Setup(text, choice1, choice2, choice1action, choice2action));
}
