using Korvanta.ClubFramework;
using static Korvanta.Tevlin.Localization;

namespace Korvanta.Social;

/// <summary>Explains what earns points in club events, and what a good place is worth.</summary>
public sealed class DialogClubHelp : ClubDialog
{
    public Toggle ClubEventsActive = null!, AccoladesActive = null!;
    public Node _GroupItems = null!;
    public ClubEventTypeInfoContainer _EventOverview = null!, _AccoladeOverview = null!;
    public HeaderContainer _Header = null!;
    public ClubHelpEventItem _EventItem = null!;
    public ClubHelpAccoladeItem _AccoladeItem = null!;

    public void Set() => ClubEventsPressed();

    public void Set(EventConfig? activeEvent) => Set();

    /// <summary>Today's kind of event comes first.</summary>
    public void ClubEventsPressed()
    {
        Begin(ClubEventsActive, _EventOverview, "TODAY'S CLUB EVENT");
        var running = App.Configuration.EventsList.GetActiveEvent()?.GetEventConfig()?.TypeProxy;
        foreach (var type in EventConfig.EventType.GetAllEventTypes().OrderByDescending(type => type == running))
            _GroupItems.AddChildFromTemplate(_EventItem, row => row.Set(type, false, type == running));
    }

    public void AccoladesPressed()
    {
        Begin(AccoladesActive, _AccoladeOverview, "LIST OF ACCOLADES");
        foreach (var type in ClubAccolades.Types) _GroupItems.AddChildFromTemplate(_AccoladeItem, row => row.Set(type));
    }

    public void CloseAction() => OnClickCancel();

    void Begin(Toggle page, ClubEventTypeInfoContainer overview, string header)
    {
        ClubEventsActive.SetQuietly(page == ClubEventsActive);
        AccoladesActive.SetQuietly(page == AccoladesActive);
        _GroupItems.RemoveAllChildCopies();
        _GroupItems.AddChildFromTemplate(overview);
        _GroupItems.AddChildFromTemplate(_Header, row => row.Set(GetString(header)));
    }
}
