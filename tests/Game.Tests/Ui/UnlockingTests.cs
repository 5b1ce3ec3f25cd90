using Korvanta.Ui;

namespace Game.Tests.Ui;

public sealed class UnlockingTests
{
    [Theory]
    [InlineData(4, "Battles|Clubs", 5)]
    [InlineData(5, "Gear", 8)]
    [InlineData(8, "", 11)]
    public void The_nearest_level_tells_all_that_it_opens(int level, string names, int unlockLevel)
    {
        var locks = new NewUserLockingData
        {
            BattlesMinLevelProxy = 5, ClubsMinLevelProxy = 5, GearMinLevelProxy = 8, PVPBattlesMinLevelProxy = 9, DailyStoreMinLevelProxy = 12,
        };
        Assert.Equal(names, string.Join('|', locks.GetNextUnlock(level, out var found)));
        Assert.Equal(unlockLevel, found);
    }
}
