namespace Korvanta.Social;

public partial class ClubProgression
{
    /// <summary>The highest level that these donations pay for; 0 when they pay for none.</summary>
    public ClubProgressionInfo GetCurrentProgressionInfo(int helmets, int balls, int gloves)
    {
        for (var i = ClubTiers.Count - 1; i >= 0; i--)
            if (ClubTiers[i].GetTierLevelByAmounts(helmets, balls, gloves) is >= 0 and var level) return new() { Level = level };
        return new();
    }

    public ClubLevelInfo? GetLevelInfo(int level) => ClubTiers.Select(tier => tier.GetTierLevel(level)).FirstOrDefault(found => found != null);
    public ClubLevelInfo? GetNextLevelInfo(int level) => GetLevelInfo(level + 1);
    public ClubLevelInfo? GetNextLevelInfo(int helmets, int balls, int gloves) => GetNextLevelInfo(GetCurrentProgressionInfo(helmets, balls, gloves).Level);
}

public partial class ClubTier
{
    /// <summary>-1 when the first of them is out of reach.</summary>
    public int GetTierLevelByAmounts(int helmets, int balls, int gloves) =>
        TierLevel.FindLast(level => level.HelmetsNeeded <= helmets && level.BallsNeeded <= balls && level.GlovesNeeded <= gloves)?.LevelProxy ?? -1;

    public ClubLevelInfo? GetTierLevel(int level) => TierLevel.Find(info => info.Level == level);
}

public partial class ClubTierMysteryBoxes
{
    bool sorted;

    public void EnsureItemsSortedByIndex()
    {
        if (!sorted) Items = [.. Items.OrderBy(box => box.SortIndex)];
        sorted = true;
    }

    public MysteryBox? GetBySortIndex(int i) => Array.Find(Items, box => box.SortIndex == i);
    public bool AtLeastOneMysteryBoxCanDisplay() => Items.Count(box => box?.EligibleToDisplay == true) > 0;
}

/// <summary>A badge for those who could join a club and have not.</summary>
public sealed class ClubUserProgressionRankNotMet : BadgeDefinition
{
    public int _minimumProgressionRank, _usersCurrentProgressionRank;

    public override void SetReferences() =>
        (_minimumProgressionRank, _usersCurrentProgressionRank) = (AppManager.Instance.Configuration.ClubManagementConfig.minProgressionRankToAccessClubs, 0);

    public override bool IsValid()
    {
        SetReferences();
        return !AppManager.Instance.UserData.userClubData.UserHasValidClubData() && _usersCurrentProgressionRank < _minimumProgressionRank;
    }
}
