using System.Xml.Serialization;

namespace Korvanta.Data;

/// <summary>The largest storyline energy at each user level.</summary>
public sealed class MaxAmountEnergy : Serializable<MaxAmountEnergy>
{
    [XmlElement("Entry")] public List<Entry> Items = [];
}

/// <summary>The storyline energy given on reaching each user level.</summary>
public sealed class AmountEnergyRewarded : Serializable<AmountEnergyRewarded>
{
    [XmlElement("Entry")] public List<Entry> Items = [];
}

public sealed partial class Entry : Serializable<Entry>
{
    [Stored(Report = "StorylineEnergyData.Internal_Level")] public SecureInt? Level { get; set; }
    [Stored(Report = "StorylineEnergyData.Internal_Energy")] public SecureInt? Energy { get; set; }
}
