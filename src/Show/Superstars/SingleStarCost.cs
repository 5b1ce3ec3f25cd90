using System.Xml.Serialization;

namespace Korvanta.Superstars;

/// <summary>
/// What the next star takes: shards, which the superstar only has to have, and other currencies, which are spent.
/// </summary>
public class SingleStarCost : Serializable<SingleStarCost>
{
    [XmlIgnore] public SecureInt? StarNumber { get; set; }
    [XmlIgnore] public SecureInt? StarTokensCost { get; set; }
    [XmlElement("RewardData")] public List<RewardData> INTERNAL_RewardData { get; set; } = [];
    [XmlArrayItem("string")] public List<string> securityKeys { get; set; } = [];

    [XmlAttribute("StarNumber")]
    public int StarNumberProxy { get => StarNumber; set => StarNumber = new(value) { Description = "SingleStarCost.StarNumber" }; }
    [XmlAttribute("StarTokensCost")]
    public int StarTokensCostProxy { get => StarTokensCost; set => StarTokensCost = new(value) { Description = "SingleStarCost.StarTokensCost" }; }

    public int GetStarTokenCost() => StarTokensCost;

    /// <summary>At most two costs count, and a third one makes the second void.</summary>
    public List<RewardData>? GetAdditionalCosts() => INTERNAL_RewardData.Count == 0
        ? null
        : [.. INTERNAL_RewardData.Take(INTERNAL_RewardData.Count == 2 ? 2 : 1).Select(cost => new RewardData(cost.RewardType, cost.ID, cost.Count))];

    public void SetupSecurity() => securityKeys = [];
}
