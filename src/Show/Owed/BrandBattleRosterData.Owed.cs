namespace Korvanta.Modes.Battles;

public partial class BrandBattleRosterData
{
    /// <summary>The stronger one comes first.</summary>
    public static int CompareAutoplayBrandBattleRating(RosterPlayer rp1, RosterPlayer rp2) => AutoplayRating(rp2).CompareTo(AutoplayRating(rp1));

    /// <summary>Whether one of these fights beside all his allies.</summary>
    public bool DoesBrandBattleAllianceBonusApply(List<GameWrestler>? lPlayers)
    {
        foreach (var wrestler in lPlayers ?? [])
        {
            if (GetPlayerByID(wrestler.playerData?.IDProxy) is not { } member || member.PlayerData() is not { } definition) continue;
            var others = Members.Where(player => player != member).Select(player => player?.PlayerData()).ToArray();
            if (definition.IsInAllianceWithManyOthers(others[0], others[1], others[2], others[3])) return true;
        }
        return false;
    }
}
