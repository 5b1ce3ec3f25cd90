using System.Xml.Serialization;

namespace Korvanta.Superstars;

/// <summary>The total XP at which a level is reached.</summary>
public class XPEntry : Serializable<XPEntry>
{
    [XmlIgnore] public SecureInt? Level { get; set; }
    [XmlIgnore] public SecureInt? XP { get; set; }

    [XmlAttribute("Level")]
    public int LevelProxy { get => Level; set => Level = new(value) { Description = "UserXPTable.Internal_Level" }; }

    [XmlAttribute("XP")]
    public int XPProxy { get => XP; set => XP = new(value) { Description = "UserXPTable.Internal_XP" }; }

    /// <summary>The threshold as it counts: users who play the learning matches need one XP more for level 2.</summary>
    public int GetXPForItemIncludingLevel2XPChangeForABTestAroundOnRampWins()
    {
        var user = AppManager.Instance.UserData;
        return XPProxy + (LevelProxy == 2 && user != null && !user.ShouldSkipLearnToPlayFromABTest() ? 1 : 0);
    }
}

/// <summary>A range of levels.</summary>
public class UserTier : Serializable<UserTier>
{
    [XmlIgnore] public SecureInt? Tier { get; set; }
    [XmlIgnore] public SecureInt? MinLevel { get; set; }
    [XmlIgnore] public SecureInt? MaxLevel { get; set; }

    [XmlAttribute("Tier")]
    public int TierProxy { get => Tier; set => Tier = new(value) { Description = "UserTier.Tier" }; }

    [XmlAttribute("MinLevel")]
    public int MinLevelProxy { get => MinLevel; set => MinLevel = new(value) { Description = "UserTier.MinLevel" }; }

    [XmlAttribute("MaxLevel")]
    public int MaxLevelProxy { get => MaxLevel; set => MaxLevel = new(value) { Description = "UserTier.Internal_Level" }; }
}

/// <summary>
/// Levels and tiers. XP only opens the next championship match; winning its chapter is what raises the level.
/// </summary>
public class UserXPTable : Serializable<UserXPTable>
{
    bool _bSorted;

    [XmlElement("XPEntry")] public List<XPEntry> Items { get; set; } = [];
    [XmlElement("UserTier")] public List<UserTier> TierItems { get; set; } = [];

    /// <summary>The user's level; without a user, that of whoever is signed in. The XP don't enter it.</summary>
    public int GetLevelForUserXP(long XP, UserData? userData)
    {
        userData ??= AppManager.Instance.UserData;
        if (Items.Count == 0 || userData == null) return 1;
        return Math.Clamp(userData.ChampionshipStorylineData.HighestChapterCompletedIndex + 2, 1, Math.Max(1, GetMaxLevel()));
    }

    public int GetLevelForUserXPIgnoreChampionships(long XP)
    {
        Sort();
        for (int i = Items.Count - 1; i >= 0; i--)
            if (Items[i].GetXPForItemIncludingLevel2XPChangeForABTestAroundOnRampWins() <= XP) return Items[i].LevelProxy;
        return 1;
    }

    public int GetMaxLevel()
    {
        Sort();
        return GetMaxPossibleUserLevel();
    }

    /// <summary>The last level in the present order, sorted or not.</summary>
    public int GetMaxPossibleUserLevel() => Items.Count == 0 ? 1 : Items[^1].LevelProxy;

    public int GetXpForLevel(int Level) =>
        Items.Find(item => item.LevelProxy == Level)?.GetXPForItemIncludingLevel2XPChangeForABTestAroundOnRampWins() ?? 0;

    public int GetTierForLevel(int Level) =>
        TierItems.Find(tier => tier.MinLevelProxy <= Level && Level <= tier.MaxLevelProxy)?.TierProxy ?? 1;

    public int GetMaxTier()
    {
        if (TierItems.Count == 0) return 1;
        TierItems.Sort((a, b) => a.TierProxy.CompareTo(b.TierProxy));
        return TierItems[^1].TierProxy;
    }

    public int GetLevelForTier(int tier) => TierItems.Find(item => item.TierProxy == tier)?.MinLevelProxy ?? 1;

    void Sort()
    {
        if (_bSorted) return;
        Items.Sort((a, b) => a.LevelProxy.CompareTo(b.LevelProxy));
        _bSorted = true;
    }
}
