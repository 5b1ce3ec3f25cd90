using static Korvanta.Tevlin.Localization;

namespace Korvanta.GameServer;

/// <summary>What the player sees of the network: that something is awaited, that it failed, and what can be done.
/// Nothing is shown while no screen manager has registered.</summary>
public static partial class NetworkPopupsManager
{
    static int refCount;
    static string? untold;
    static UIScreenManager? manager;

    /// <summary>Set by the menus' and the match's manager while they stand. A new one starts without anybody waiting:
    /// the popup went with the old one.</summary>
    public static UIScreenManager? _UIScreenManager
    {
        get => manager;
        set => (manager, refCount) = (value, 0);
    }

    /// <summary>Off while scenes change.</summary>
    public static bool NetworkProgressAllowed { get; set; }

    /// <summary>Whether anybody waits.</summary>
    public static bool IsWaiting => refCount > 0;

    /// <summary>One more caller waits for the server.</summary>
    public static void ShowNetworkProgress()
    {
        if (_UIScreenManager == null || !NetworkProgressAllowed) return;
        if (refCount++ == 0) _UIScreenManager.OpenNetworkProgressDialog<DialogNetworkProgress>(nameof(DialogNetworkProgress), true, dialog => dialog.Set());
    }

    /// <summary>One caller waits no longer.</summary>
    public static void HideNetworkProgress()
    {
        if (_UIScreenManager == null)
        {
            refCount = 0;
            return;
        }
        if (!NetworkProgressAllowed) return;
        refCount = Math.Max(0, refCount - 1);
        if (refCount == 0) _UIScreenManager.CloseNetworkProgressDialog(true);
    }

    /// <summary>Why nothing can be saved, in words for the player; null while there is room.</summary>
    public static string? FullDisk => Folders.IsFull ? GetString("There is no room left on the disk. Make some, then try again.") : null;

    /// <summary>Offers to send a failed call again. Opened while its failure is being told, the call counts once however often it is sent.</summary>
    public static void ShowNetworkRetry(Action OnRetry)
    {
        // Between the scenes there is nobody to ask, but somebody who waits: the call goes out again by itself.
        if (_UIScreenManager == null) GameServerManager.RepeatSoon(OnRetry);
        else
        {
            var again = GameServerManager.Repeat(OnRetry);
            Open<DialogNetworkRetry>(dialog => dialog.Set(again));
        }
    }

    /// <summary>Offers to start the game anew. While a scene loads its panel takes over, and shows the text.</summary>
    public static void ShowNetworkRestart(string errorText)
    {
        if (SceneLoad._Instance != null) SceneLoad._Instance.ActivateNetworkRetry(errorText);
        else if (_UIScreenManager == null) untold = errorText;
        else Open<DialogNetworkRestart>(dialog => dialog.Set());
    }

    /// <summary>For the loading scene: a call that it waits for may have failed for good before it stood.</summary>
    public static string? TakeUntoldRestart()
    {
        var text = untold;
        untold = null;
        return text;
    }

    /// <summary>The message shows names as players typed them, so it reads no markup; this text has some.</summary>
    public static void ShowRandomMatchSearchFailed() => ShowMessage(GetString("User Not Found"), string.Join('\n',
        GetString("UNABLE TO FIND AN OPPONENT. <br> WE WILL MATCH YOU AS SOON AS AN OPPONENT SHOWS UP <br> <br> <br>")
            .Split("<br>", StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)));

    public static void ShowDialog(string header, string message, Action? callback) =>
        Open<DialogGenericMessage>(dialog => dialog.SetupWithCallback(header, message, callback));

    public static void ShowRematchNotFound(string opponent) { }

    static void ShowMessage(string header, string message) => Open<DialogGenericMessage>(dialog => dialog.Setup(header, message));

    static void Open<T>(Action<T> setup) where T : UIScreen
    {
        if (_UIScreenManager != null) _UIScreenManager.OpenNetworkDialog(typeof(T).Name, true, setup);
    }
}
