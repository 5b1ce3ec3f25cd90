namespace Korvanta.Modes.Story;

/// <summary>The story energy pool by user level, and the boxes that refill it.</summary>
public partial class StorylineEnergyData : Serializable<StorylineEnergyData>
{
    public MaxAmountEnergy MaxAmountEnergy { get; set; } = new();
    public AmountEnergyRewarded AmountEnergyRewarded { get; set; } = new();
    public StorylineEnergyRefillData StorylineEnergyRefillData { get; set; } = new();
}
