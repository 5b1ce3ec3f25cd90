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

public sealed class Entry : Serializable<Entry>
{
    [XmlIgnore] public SecureInt? Level { get; set; }
    [XmlAttribute("Level")] public int LevelProxy { get => Level; set => Level = new(value) { Description = "StorylineEnergyData.Internal_Level" }; }
    [XmlIgnore] public SecureInt? Energy { get; set; }
    [XmlAttribute("Energy")] public int EnergyProxy { get => Energy; set => Energy = new(value) { Description = "StorylineEnergyData.Internal_Energy" }; }
}
