using System.Xml.Serialization;

namespace Korvanta.Economy.Rewards;

/// <summary>One reward: what kind, which item and how many.</summary>
public partial class RewardData : Serializable<RewardData>
{
    [XmlIgnore] public SecureString? RewardType { get; set; }
    [XmlAttribute("RewardType")] public string? RewardTypeProxy { get => RewardType; set => RewardType = value; }
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }
    [XmlIgnore] public SecureInt Count { get; set; } = new();
    [XmlAttribute("Count")] public int CountProxy { get => Count; set => Count = new(value) { Description = "RewardData.Count" }; }

    /// <summary>A sort key set beforehand; 0 lets the reward find its own.</summary>
    [XmlIgnore] public int SortOrder { get; set; }

    public RewardData() => RewardType = ERewardType.Nothing;

    public RewardData(SecureString? rewardType, string? id, int count)
    {
        RewardType = rewardType;
        ID = id;
        Count = count;
    }

    public bool Is(string? rewardType, string? id) =>
        (string?)RewardType == rewardType && (id == null || id == (string?)ID);

    public override string ToString() => $"[RewardData] {RewardType}: {ID} x {Count}";
}
