using System.Xml.Serialization;

namespace Korvanta.Economy.Rewards;

/// <summary>The ladder of prizes that a box promises after enough spending.</summary>
public partial class MysteryBoxGuarantees : Serializable<MysteryBoxGuarantees>
{
    [XmlElement("MysteryBoxGuarantee")] public MysteryBoxGuarantee[] Items { get; set => field = value ?? []; } = [];
}

/// <summary>One promised prize.</summary>
public partial class MysteryBoxGuarantee : Serializable<MysteryBoxGuarantee>
{
    [XmlIgnore] public SecureString? Category { get; set; }
    [XmlAttribute("Category")] public string? CategoryProxy { get => Category; set => Category = value; }
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }
    [XmlIgnore] public SecureInt Count { get; set; } = new();
    [XmlAttribute("Count")] public int CountProxy { get => Count; set => Count = new(value) { Description = "RewardData.Count" }; }
    [XmlIgnore] public SecureFloat Value { get; set; } = new();

    public RewardData AsRewardData() => new(Category, ID, Count);
}
