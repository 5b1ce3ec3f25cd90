using System.Xml.Serialization;

namespace Korvanta.Economy.Rewards;

/// <summary>An unopened award and how many of it the user has.</summary>
public partial class AwardData : Serializable<AwardData>
{
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }
    [XmlIgnore] public SecureString? RewardType { get; set; }
    [XmlAttribute("RewardType")] public string? RewardTypeProxy { get => RewardType; set => RewardType = value; }
    [XmlIgnore] public SecureInt Count { get; set; } = new();
    [XmlAttribute("Count")] public int CountProxy { get => Count; set => Count = new(value) { Description = "AwardData.Count" }; }

    public AwardData() { }

    public AwardData(SecureString? rewardType, string? id, int count)
    {
        RewardType = rewardType;
        ID = id;
        Count = count;
    }

    public AwardData(RewardData? reward)
    {
        if (reward == null) return;
        ID = reward.ID;
        RewardType = reward.RewardType;
        Count = reward.Count;
    }

    public AwardData(RewardBox? reward)
    {
        if (reward == null) return;
        ID = reward.ID;
        RewardType = ERewardType.RewardBox;
        Count = 1;
    }
}
