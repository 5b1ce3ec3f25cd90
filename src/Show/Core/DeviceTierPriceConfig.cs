using System.Xml.Serialization;

namespace Korvanta.Core;

/// <summary>Price multipliers by the power of the device.</summary>
public sealed partial class DeviceTierPriceConfig : Serializable<DeviceTierPriceConfig>
{
    public const float DEFAULT_MULTIPLIER = 1;

    [XmlElement("DeviceTierPriceMultiplierTable")] public List<DeviceTierPriceMultiplierTable>? DeviceTierPriceMultiplierTable { get; set; }
}

/// <summary>The multipliers of one kind of price.</summary>
public sealed class DeviceTierPriceMultiplierTable : Serializable<DeviceTierPriceMultiplierTable>
{
    [XmlAttribute] public string? ID { get; set; }
    [XmlElement("DeviceTierPriceMultiplier")] public List<DeviceTierPriceMultiplier>? DeviceTierPriceMultiplier { get; set; }
}

/// <summary>The multiplier of one tier.</summary>
public sealed class DeviceTierPriceMultiplier : Serializable<DeviceTierPriceMultiplier>
{
    [XmlAttribute] public int Tier { get; set; }
    [XmlAttribute] public float Multiplier { get; set; }
}
