using System.Xml.Serialization;

namespace Korvanta.Economy.Rewards;

/// <summary>A weighted group of prizes in a crate.</summary>
public partial class RewardGroup : Serializable<RewardGroup>
{
    [XmlAttribute] public int SpenderWeight { get; set; }
    [XmlAttribute] public int NonSpenderWeight { get; set; }
    [XmlAttribute] public int TieredSpenderWeight { get; set; }
    [XmlElement("RewardData")] public List<RewardData> RewardData { get; set; } = [];
    public RewardData? ChooseRandom() => RewardData.Count == 0 ? null : Dice.Pick(RewardData);
    public RewardData? ChooseReward(bool spender) => ChooseRandom();

    internal int WeightFor(bool spender, bool isTieredSpending) => !spender ? NonSpenderWeight : isTieredSpending ? TieredSpenderWeight : SpenderWeight;
}
