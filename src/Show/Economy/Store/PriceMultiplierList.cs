using System.Xml.Serialization;

namespace Korvanta.Economy.Store;

/// <summary>How much dearer a thing gets each time it is bought.</summary>
[XmlType("PriceMultipliersList")]
public partial class PriceMultiplierList : Serializable<PriceMultiplierList>
{
    [XmlElement("PriceMultiplier")] public PriceMultiplier[] PriceMultiplier { get; set => field = value ?? []; } = [];

    /// <summary>The step for a purchase counted from 0; the last one goes on for ever.</summary>
    public PriceMultiplier getNextMultiplier(int idx) => PriceMultiplier[Math.Min(idx, PriceMultiplier.Length - 1)];
}

/// <summary>One step of the ladder.</summary>
public partial class PriceMultiplier : Serializable<PriceMultiplier>
{
    [Stored] public SecureFloat Multiplier { get; set; } = new();
}
