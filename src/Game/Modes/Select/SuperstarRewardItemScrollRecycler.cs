namespace Korvanta.Modes.Select;

/// <summary>The long list of tiles from which superstars are chosen.</summary>
public sealed class SuperstarRewardItemScrollRecycler : ScrollRecycler<RewardItem, ScreenSuperstarSelect.tSortedPlayersInfo>;
