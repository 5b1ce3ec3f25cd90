namespace Korvanta.Ui;

/// <summary>Says that something is still being built. Dialogs that are to come derive from it: they show this and answer when it closes.</summary>
public class NotOpenYet : FEDialog
{
    /// <summary>What the caller waits for.</summary>
    public Action? Answer { protected get; set; }

    /// <summary>For a button that has nowhere to lead yet.</summary>
    public static void Show(UIScreenManager manager) => manager.OpenDialog<NotOpenYet>(_ => { });

    public void OnClickOk()
    {
        CloseSelf();
        Answer?.Invoke();
    }

    public override bool OnBackButtonPressed()
    {
        OnClickOk();
        return true;
    }
}

/// <summary>Announcements that are to come derive from this one. Nobody has asked for them, so they stay away.</summary>
public class NotAnnouncedYet : NotOpenYet
{
    public override void OnInit() => After(0, () => m_ScreenManager.CloseDialog(this, false));
}

/// <summary>Screens that are to come derive from this one: it says so, and leads home.</summary>
public class ScreenNotOpenYet : UIScreen
{
    public void OnClickHome() => GetTopMostScreenManager().OpenScreen("ScreenHome", true);

    public override bool OnBackButtonPressed()
    {
        OnClickHome();
        return true;
    }
}
