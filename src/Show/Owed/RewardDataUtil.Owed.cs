namespace Korvanta.Economy.Rewards;

public static partial class RewardDataUtil
{
    public static bool IsPrimeDraftPick(this RewardData me) => me.Is(ERewardType.DraftPick, "SpecialtyPrimeDraft");
    public static bool IsSpecialtyDraftPick(this RewardData me) => me.Is(ERewardType.DraftPick, "Specialty5StarDraft") || me.IsPrimeDraftPick();
    public static string GetRewardTypeByProvidingID(string? id) => "";
}
