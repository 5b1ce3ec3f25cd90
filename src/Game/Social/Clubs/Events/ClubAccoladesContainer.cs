using Korvanta.ClubFramework;
using static Korvanta.Tevlin.Localization;

namespace Korvanta.Social;

/// <summary>The four accolades, and which of them help the club in this event.</summary>
public sealed class ClubAccoladesContainer : Component
{
    public Label _TextTitle = null!;
    public AccoladeContainer _Points = null!, _Energy = null!, _Timer = null!, _Forgive = null!;

    public void Set(ClubAccolades? accolades, string? eventID)
    {
        if (accolades != null)
            _TextTitle.Text = GetStringFormat("ACTIVE ACCOLADES ({0} of 4)",
                ClubAccolades.Types.Count(type => accolades.HasAccoladeTypeForEvent(type, eventID)));
        _Points.Set(accolades, ClubAccolades.POINTS_ACCOLADE, eventID);
        _Energy.Set(accolades, ClubAccolades.ENERGY_ACCOLADE, eventID);
        _Timer.Set(accolades, ClubAccolades.TIMER_ACCOLADE, eventID);
        _Forgive.Set(accolades, ClubAccolades.FORGIVE_ACCOLADE, eventID);
    }
}
