using static Korvanta.Tevlin.Localization;

namespace Korvanta.Social;

/// <summary>Explains what earns points in club events, and what a good place is worth.</summary>
public sealed class DialogClubHelp : FEDialog
{
    static readonly Dictionary<string, (string Title, string What, string More)> events = new()
    {
        ["PRIME"] = ("Sprint to Victory Events", "Win Roster Battles to gain points towards the Club Event", "Keep your winstreak going for HUGE point bonuses!"),
        ["PVP"] = ("PvP Events", "Win PvP Battles to gain points towards the Club Event", "Winning with select Superstars gives EVEN MORE Points!"),
        ["LIMITEDTIME"] = ("Special Event Stories", "Win Special Event stories to gain points towards the Club Event", "Higher Tiers and Newer Events give more Points!"),
        ["DAILYCYCLICAL"] = ("Daily Event Stories", "Win Daily Event Stories to gain points towards the Club Event", "Higher Tiers give more Points!"),
        ["TOWER"] = ("PvP Gauntlet Events", "Win PvP Gauntlet Levels to gain points towards the Club Event", "Winning all 5 matches of each level gives bonus points. Higher levels earn EVEN MORE points!")
    };

    static readonly (string Icon, string Title, string What, string More)[] accolades =
    [
        ("AccoladePointsGold", "Point Multiplier", "Increases Club Points earned during the Main Event", "Only applies towards Club Points"),
        ("AccoladeEnergyGold", "Energy Refresh", "Energy for battles comes back faster during the Main Event", ""),
        ("AccoladeTimerGold", "Winstreak Duration", "Expiration time to keep a winstreak going is increased during the Main Event", ""),
        ("AccoladeForgiveGold", "Winstreak Protection", "Prevent a loss during a battle event from counting", "")
    ];

    public Node _GroupItems = null!;
    public ClubHelpItem _Page = null!;
    public Label _Head = null!;

    public void Set() => Show(true);
    public void Set(EventConfig? activeEvent) => Set();

    public void ClubEventsPressed(bool isOn) => Show(isOn);
    public void AccoladesPressed(bool isOn) => Show(!isOn);

    void Show(bool isEvents)
    {
        _GroupItems.RemoveAllChildCopies();
        _Head.Text = GetString(isEvents ? "TODAY'S CLUB EVENT" : "LIST OF ACCOLADES");
        if (!isEvents)
        {
            foreach (var (icon, title, what, more) in accolades) _GroupItems.AddCopy(_Page, page => page.Set(icon, title, what, more, false));
            return;
        }
        var running = AppManager.Instance.Configuration.EventsList.GetActiveEvent()?.GetEventConfig()?.TypeProxy;
        foreach (var (type, (title, what, more)) in events.OrderByDescending(pair => pair.Key == running))
            _GroupItems.AddCopy(_Page, page => page.Set(null, title, what, more, type == running));
    }

    public void CloseAction()
    {
        AppManager.Instance.GameSoundManager.PlayUIBack();
        CloseSelf();
    }

    public override bool OnBackButtonPressed()
    {
        CloseAction();
        return true;
    }
}

public sealed class ClubHelpItem : Component
{
    public Image _Icon = null!;
    public Label headerLabel = null!, description1 = null!, description2 = null!;

    public void Set(string? icon, string title, string what, string more, bool isRunning)
    {
        _Icon.SafeSetActive(icon != null);
        if (icon != null) _Icon.SafeSetImage(icon);
        (headerLabel.Text, description1.Text, description2.Text) = (GetString(title), GetString(what), GetString(more));
        Node.Need<Box>().Set("selected", isRunning);
    }
}

/// <summary>After a match: what it was worth for the club.</summary>
public sealed class DialogEndGameClubPoints : UIDialog_New
{
    public Label ClubPointsEarned = null!, OriginalPoints = null!, AccoladeEffect = null!, FlashPointsTitle = null!;
    public Node AccoladeRoot = null!;
    Action? callback;

    public void Setup(string pointsEarned, string accoladeMultiplier, string originalPoints, long flashPoints, Action? onDone)
    {
        callback = onDone;
        ClubPointsEarned.Text = pointsEarned;
        AccoladeRoot.Active = accoladeMultiplier is not ("" or "1");
        (OriginalPoints.Text, AccoladeEffect.Text) = (originalPoints, GetStringFormat("{0}x Points Multiplier", accoladeMultiplier));
        FlashPointsTitle.Node.Active = flashPoints > 0;
        FlashPointsTitle.Text = GetStringFormat("(+{0} BONUS)", flashPoints);
    }

    public void OKButtonAction()
    {
        callback?.Invoke();
        CloseSelf();
    }

    public override bool OnBackButtonPressed()
    {
        OKButtonAction();
        return true;
    }
}
