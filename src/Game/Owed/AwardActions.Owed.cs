namespace Korvanta.GameActions;

public static partial class AwardActions
{
    /// <summary>An award above what anybody can win was tampered with.</summary>
    public static void RewardCheaterCheck(string award, int amount, int max)
    {
        if (amount <= max || User.FlaggedAsCheater) return;
        Persistence.User.MarkAsCheater(User, $"Award of {amount} exceeds {award}", null);
        User.FlaggedAsCheater = true;
    }

    public static void AwardRewardWithSave(RewardData reward, Action? callback, List<string>? optionalAttributes, string key) =>
        AwardRewardsWithSave([reward], callback, optionalAttributes, key);

    public static void AwardRewardsWithSave(List<RewardBox> rewards, Action? callback, List<string>? optionalAttributes, string key) =>
        AwardRewardsForTierWithSave([.. rewards], callback, optionalAttributes, key);

    public static void AwardRewardWithSave(RewardBox reward, Action? callback, List<string>? optionalAttributes, string key) =>
        AwardRewardsWithSave([reward], callback, optionalAttributes, key);

    public static void AwardRewardsForTierWithSave(List<RewardBox> rewards, Action? callback, List<string>? optionalAttributes, string key) =>
        AwardAwardsWithSave(rewards.ConvertAll(box => new AwardData(box)), callback, optionalAttributes, key);
}
