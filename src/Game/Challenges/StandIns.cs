namespace Korvanta.Challenges;

// Doors to what is still being built. A class goes when the real one is there.

public sealed class DialogTieredSpenderInfo : NotAnnouncedYet
{
    public static Action<bool>? UpdateTieredSpenderEvent { get; set; }

    public void Set(UserTieredSpendingEventData utsed, Action? callback) => Answer = callback;
}

public sealed class ScreenEvent : ScreenNotOpenYet
{
    public static Action? OnEventUpdated { get; set; }
}

public sealed class DialogEventStatusInfo : NotAnnouncedYet
{
    public void SetEventStatus(long mypoints, string eventID, bool bShowEndingSoon) { }
}

/// <summary>The strip that shows how spent gold counts.</summary>
public sealed class DialogSlideDownTieredSpenderProgress : UIDialog_New
{
    public void Set(UserTieredSpendingEventData tieredSpender, int amount) { }
}

public partial class DailyObjectiveListItem : Component
{
    public static Action<DailyObjectiveListItem, bool>? OnCollectCompleteEvent { get; set; }
}

public sealed class DialogWheelhouseInfo : NotOpenYet
{
    public void Setup(EventDefinition? eventDefinition) { }
}
