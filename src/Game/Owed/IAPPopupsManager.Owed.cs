namespace Korvanta.Economy.Store;

public static partial class IAPPopupsManager
{
    public static void ShowDialog2Choices(string text, string choice1, string choice2, Action? choice1action, Action? choice2action) =>
        _UIScreenManager?.OpenDialog<UIDialog2Choices>(dialog => dialog.Setup(text, choice1, choice2, choice1action, choice2action));

    public static void ShowNotEnoughCurrencyDailogNewWithShard(string[] failedCurrencies, Action? goToExchange) =>
        ShowNotEnough(dialog => dialog.Set(failedCurrencies, goToExchange));

    /// <summary>Nothing has to be fetched before a match: no dialog, and no answer.</summary>
    public static void ShowDownloadDialog(GameData gameData, List<string> ids, Action<GameData>? callback) { }

    /// <summary>Energy has a dialog of its own; whoever asks here has lost his way.</summary>
    public static void ShowNotEnoughEnergyBarDialog(Action? onClose) => Log.Error("!!! DoShowNotEnoughEnergyBarDialog ");

    /// <summary>Each dialog closes itself.</summary>
    public static void CloseOpenedDialog(bool immediately) { }
}
