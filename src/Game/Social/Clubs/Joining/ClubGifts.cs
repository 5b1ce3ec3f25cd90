using Korvanta.ClubFramework;
using Korvanta.GameActions;

namespace Korvanta.Social;

/// <summary>What a player's first club brings. Each visit without one offers the next gift; joining opens the one offered last.</summary>
static class ClubGifts
{
    const string Source = "CLUB CREATE";

    static ClubManagementConfig Rules => App.Configuration.ClubManagementConfig;
    static MiscUserData Flags => User.MiscUserData;

    /// <summary>Null for whoever has been in a club.</summary>
    public static RewardBox? OfferNext()
    {
        if (Flags.HasUserEverBeenInAClub) return null;
        if (Flags.NextClubIncentiveDialogIndexToDisplay < Rules.joinClubRewards.Length) Flags.NextClubIncentiveDialogIndexToDisplay++;
        return Offer(Flags.NextClubIncentiveDialogIndexToDisplay - 1);
    }

    public static void OpenForJoining(UIScreenManager manager) => Open(manager, Offer(--Flags.NextClubIncentiveDialogIndexToDisplay));

    public static void OpenForFounding(UIScreenManager manager) => Open(manager, Rules.CreateClubReward?.GetRewardBox);

    static RewardBox? Offer(int index) =>
        Rules.joinClubRewards is { Length: > 0 } offers ? offers[Math.Clamp(index, 0, offers.Length - 1)].RewardBoxes.FirstOrDefault() : null;

    static void Open(UIScreenManager manager, RewardBox? gift)
    {
        if (gift != null) StoreActions.OpenRewardBox(manager, gift, [nameof(MiscUserData)], callback: null, Source, showRewardChestAnimation: false,
            dontShowRewardsDialog: false, buyAgainCallback: null);
    }
}
