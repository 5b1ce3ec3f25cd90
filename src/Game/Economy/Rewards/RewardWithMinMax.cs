namespace Korvanta.Economy.Rewards;

public partial class RewardBox
{
    /// <summary>A reward that a box may hold, and how many of it.</summary>
    public sealed class RewardWithMinMax
    {
        public RewardData reward = new();
        public int min, max, weight, guaranteedAmount;
        public string specialFlag = "";
        public int possiblePlayerUnlockCount;
    }
}
