namespace Korvanta.Social;

// Doors to what is still being built. A class goes when the real one is there.

public sealed class DialogUserProfile : NotOpenYet
{
    public void Set(string userID, UIScreen? chatDialog, string startTab, Action? blockAction) { }
}

public sealed class DialogBlockUserConfirm : NotOpenYet
{
    public static Action? _BlockUserEvent { get; set; }
}

/// <summary>The last word of the chat, below a screen.</summary>
public sealed class GamesBottomGlobalChat : Component
{
    public Button? _ChatButton;
    public FEAlertItem? _AlertItem;
    public Node? _AlertSpawn;
    UIScreenManager? _ScreenManager;

    public void SetScreenManager(UIScreenManager SM) => _ScreenManager = SM;

    public void OnClickChat()
    {
        if (_ScreenManager != null) _ScreenManager.OpenDialog<DialogChat>(dialog => dialog.Set(DialogChat.ChatDialogState.GLOBALCHAT, null));
    }
}

/// <summary>The running club event on other screens. Nothing is shown of it yet.</summary>
public sealed class RowClubEventItem : Component
{
    public void Setup(UIScreenManager screenManager) { }
}
