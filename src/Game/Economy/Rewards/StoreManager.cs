namespace Korvanta.Economy.Rewards;

/// <summary>Draws what owned awards open into.</summary>
public sealed partial class StoreManager
{
    public const int FREEAGENT_EXISTING_PLAYER_MAX_LEVEL = 3;
    public const float FREEAGENT_EXISTING_PLAYER_CHANCE = 0.25f, FREEAGENT_FROM_USERS_FAVORITE_TEAM_CHANCE = 0.25f;

    public static bool IsSpender() => User.HasMonetizedCount > 0;
    public static bool IsChance(float pct) => Dice.Float() < pct;

    /// <summary>
    /// The superstar of an opened pick, drawn from the set of these days; null when no set is open or its chance fails.
    /// </summary>
    public RosterPlayer? GetPlayerFromDraftPick(DraftPick draftPick, List<string>? playerExclusionList, bool ignoreOverrides,
        out bool bDraftedPlayerIsOverridePlayer)
    {
        bDraftedPlayerIsOverridePlayer = false;
        if (ignoreOverrides || draftPick.GetActiveOverrideSet() is not { } set) return null;
        var spender = IsSpender();
        if (!IsChance(spender ? set.ProbabilitySpender : set.ProbabilityStandard)) return null;

        // Whoever is not known passes his turn on. A draw of exactly the sum takes the last one.
        var stars = set.OverridePlayer
            .Select(entry => (Weight: (float)(spender ? entry.ProbabilitySpender : entry.ProbabilityStandard),
                Star: App.PlayerDataList.getByID(entry.PlayerID)))
            .Where(entry => entry.Weight > 0).ToList();
        float draw = Dice.Float(0, stars.Sum(entry => entry.Weight)), sum = 0;
        var drawn = stars.Find(entry => draw < (sum += entry.Weight) && entry.Star != null).Star ?? stars.FindLast(entry => entry.Star != null).Star;
        if (drawn == null) return null;
        bDraftedPlayerIsOverridePlayer = true;
        return new(drawn, 1, EChampionship.None);
    }

    /// <summary>The prize of a box: a group by weight, and any of its rewards. Every box has one, gold if need be.</summary>
    public AwardData OpenMysteryBox(MysteryBox mysteryBox)
    {
        var spender = IsSpender();
        var isTieredSpending = App.Configuration.TieredSpenderEvents?.GetActiveForRightNow() != null;
        var groups = mysteryBox.RewardGroup.FindAll(group => group.RewardData.Count > 0 && group.WeightFor(spender, isTieredSpending) > 0);
        if (RewardGroupUtil.GetRandomRewardGroup(groups, spender)?.ChooseReward(spender) is { } prize) return new(prize);
        Log.Error($"Mystery box {mysteryBox.ID} holds no prize");
        return new(ERewardType.Currency, ECurrencyType.HARD, 1);
    }
}
