using System.Xml.Serialization;

namespace Korvanta.Superstars;

/// <summary>A piece of gear as the content describes it.</summary>
public class CommonGear : Serializable<CommonGear>
{
    public SecureString? ID { get; set; }
    [XmlElement("Name")] public SecureString? NameProxy { get; set; }
    [XmlIgnore] public string Name => Tevlin.Localization.GetString(NameProxy ?? "");

    /// <summary>Shards a superstar must have before it can wear the item.</summary>
    public SecureInt? MinimumWrestlerShards { get; set; }
    public SecureInt? PointsPerAttack { get; set; }
    public SecureInt? PointsPerHealth { get; set; }
    public SecureString? ImageName { get; set; }

    /// <summary>The item's tier.</summary>
    public SecureInt? BackgroundLevel { get; set; }
    public SecureString? CurrencyType { get; set; }
    public SecureInt? CurrencyAmount { get; set; }
    public SecureString? Color { get; set; }
    public SecureString? Rarity { get; set; }
    public SecureInt? Quality { get; set; }
}
