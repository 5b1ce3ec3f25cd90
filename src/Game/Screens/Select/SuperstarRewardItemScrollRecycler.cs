namespace Korvanta.Screens.Select;

public sealed class SuperstarRewardItemScrollRecycler : ScrollRecycler<RewardItem, ScreenSuperstarSelect.tSortedPlayersInfo>;
