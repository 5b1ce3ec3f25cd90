namespace Korvanta.Social;

// Doors to what is still being built. A class goes when the real one is there.

public sealed class DialogClubIncentive : NotOpenYet
{
    public void Set(List<RewardBox.RewardWithMinMax> rewards, bool setAsFirst, Action? callback, bool fromClub) => Answer = callback;
}

public sealed class DialogClubSearch : NotOpenYet
{
    public void Set(Action? finishedCallback) => Answer = finishedCallback;
}

public sealed class DialogClubHelp : NotOpenYet
{
    public void Set(EventConfig eventType) { }
}

public sealed class DialogUserProfile : NotOpenYet
{
    public void Set(string userID, UIScreen? chatDialog, string startTab, Action? blockAction) { }
}

public sealed class ClubsMyClub : ScreenNotOpenYet;
