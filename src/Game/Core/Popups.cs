namespace Korvanta.Core;

/// <summary>Dialogs that belong to no screen open on the manager of the scene that stands.</summary>
static class Popups
{
    /// <summary>Null when the scene ends: between two scenes nothing is shown.</summary>
    public static void OpenOn(UIScreenManager? manager)
    {
        NetworkPopupsManager._UIScreenManager = manager;
        IAPPopupsManager._UIScreenManager = manager;
        GameActions.AwardActions._UIScreenManager = manager;
    }
}
