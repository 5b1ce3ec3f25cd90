namespace Korvanta.Modes.Story;

public partial class StorylineEnergyData
{
    const int usualMaximum = 5, usualReward = 1;

    /// <summary>Levels are looked up exactly; one without a row has the usual maximum.</summary>
    public int GetMaxEnergyAmountByLevel(int level) => RowFor(MaxAmountEnergy.Items, level)?.Energy ?? usualMaximum;

    /// <summary>What reaching this level gives. An experiment may multiply it.</summary>
    public int GetEnergyRewardedByLevel(int level)
    {
        if (RowFor(AmountEnergyRewarded.Items, level) is not { } row) return usualReward;
        var app = Books.Open;
        var test = app.Configuration.ABTests?.FindByName("LevelUpAmountEnergyRewardedMultiplierTest");
        var multiplier = test is { Active: true } ? test.GetMutliplierForTestGroup(app.UserData.UserABTestGroups.Get(test.TestID)) : 1;
        return multiplier == 1 ? row.Energy : (int)(row.Energy * multiplier);
    }

    static Entry? RowFor(List<Entry> rows, int level) => rows.Find(row => row.Level == level);
}
