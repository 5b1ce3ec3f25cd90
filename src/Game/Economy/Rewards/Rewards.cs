using System.Xml.Serialization;

namespace Korvanta.Economy.Rewards;

/// <summary>A plain list of rewards as a record.</summary>
public class Rewards : Serializable<Rewards>
{
    [XmlElement("RewardData")] public RewardData[] RewardData { get; set => field = value ?? []; } = [];
}
