namespace Korvanta.Data;

/// <summary>A pool of energy: its currency, and the moment from which the next unit grows.</summary>
public sealed partial class UserEnergyData : Serializable<UserEnergyData>
{
    [Stored("EnergyType")] public SecureString CurrentEnergyType { get; set; }
    [Stored] public SecureDate EnergyTime { get; set; }

    public UserEnergyData() : this("PRIME_ENERGY") { }

    /// <summary>A new pool of storyline energy is full at its first reading.</summary>
    public UserEnergyData(string energyType)
    {
        CurrentEnergyType = energyType;
        EnergyTime = energyType == "PRIME_ENERGY" ? TimeManager.Now() : default;
    }
}
