namespace Korvanta.Screens;

public sealed partial class ScreenSuperstarSelect
{
    /// <summary>A superstar that may be chosen, with the ratings it is sorted by.</summary>
    public record struct tSortedPlayersInfo(RosterPlayer _RosterPlayer, int _CurrentOverallRating, int _HealthAffectedOverallRating, bool _IsRestricted);
}

public sealed class SuperstarRewardItemScrollRecycler : ScrollRecycler<RewardItem, ScreenSuperstarSelect.tSortedPlayersInfo>;
