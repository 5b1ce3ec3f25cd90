namespace Korvanta.Modes.Story;

// Doors to what is still being built. A class goes when the real one is there.

public sealed class ScreenCampaigns : ScreenNotOpenYet;
public sealed class ScreenStoryline : ScreenNotOpenYet;
public sealed class ScreenCycles : ScreenNotOpenYet;
public sealed class ScreenCycleDetails : ScreenNotOpenYet;

public sealed class DialogStorylineTalk : NotOpenYet
{
    public void Setup(StorylineScreen[]? screens, bool isPostMatch, Action? callback) => Answer = callback;
}

public sealed class DialogStorylineComplete : NotOpenYet
{
    public void Setup(Action? callback) => Answer = callback;
}

public sealed class DialogStorylineFailed : NotOpenYet
{
    public void Setup(Action? callback) => Answer = callback;
}

public sealed class DialogAlmostPerfect : NotOpenYet
{
    public void Setup(int winsSoFar, int winsToPerfect, Action? callback) => Answer = callback;
}

public sealed class DialogChampion : NotOpenYet
{
    public void Setup(RosterPlayer rosterPlayer1, RosterPlayer? rosterPlayer2, string? championship, bool isTagTeam, Action? callback) => Answer = callback;
}

public sealed class DialogTitleMatchAvailable : NotOpenYet
{
    public void Setup(Action? callback) => Answer = callback;
}

public sealed class DialogQuickSimStoryline : NotOpenYet
{
    public void Setup(GameData activeGame, string strStatus, Action? onDismiss) => Answer = onDismiss;
}
