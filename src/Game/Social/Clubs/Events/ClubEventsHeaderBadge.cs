using Korvanta.GameActions;

namespace Korvanta.Social;

/// <summary>A badge for members while an event runs that they have not looked at.</summary>
public sealed class ClubEventsHeaderBadge : NewClubEventsActive
{
    static MiscUserData Flags => User.MiscUserData;

    public static void MarkSeen(EventDefinition seen)
    {
        if (Flags.LastViewedClubEventIDBadge == seen.GetEventID()) return;
        Flags.LastViewedClubEventIDBadge = seen.GetEventID();
        StoreActions.Save();
    }

    protected override bool Counts(EventDefinition running) => Flags.LastViewedClubEventIDBadge != running.GetEventID();
}
