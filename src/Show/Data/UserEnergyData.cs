using System.Xml.Serialization;

namespace Korvanta.Data;

/// <summary>A pool of energy: its currency, and the moment from which the next unit grows.</summary>
public sealed partial class UserEnergyData : Serializable<UserEnergyData>
{
    [XmlIgnore] public SecureString CurrentEnergyType { get; set; }
    [XmlIgnore] public SecureDate EnergyTime { get; set; }

    [XmlAttribute("EnergyTime")] public DateTime EnergyTimeProxy { get => EnergyTime; set => EnergyTime = value; }
    [XmlAttribute("EnergyType")] public string? CurrentEnergyTypeProxy { get => CurrentEnergyType; set => CurrentEnergyType = value; }

    public UserEnergyData() : this("PRIME_ENERGY") { }

    /// <summary>A new pool of storyline energy is full at its first reading.</summary>
    public UserEnergyData(string energyType)
    {
        CurrentEnergyType = energyType;
        EnergyTime = energyType == "PRIME_ENERGY" ? TimeManager.Now() : default;
    }
}
