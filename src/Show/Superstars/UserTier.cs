using System.Xml.Serialization;

namespace Korvanta.Superstars;

/// <summary>A range of levels.</summary>
public class UserTier : Serializable<UserTier>
{
    [XmlIgnore] public SecureInt? Tier { get; set; }
    [XmlIgnore] public SecureInt? MinLevel { get; set; }
    [XmlIgnore] public SecureInt? MaxLevel { get; set; }

    [XmlAttribute("Tier")]
    public int TierProxy { get => Tier; set => Tier = new(value) { Description = "UserTier.Tier" }; }

    [XmlAttribute("MinLevel")]
    public int MinLevelProxy { get => MinLevel; set => MinLevel = new(value) { Description = "UserTier.MinLevel" }; }

    [XmlAttribute("MaxLevel")]
    public int MaxLevelProxy { get => MaxLevel; set => MaxLevel = new(value) { Description = "UserTier.Internal_Level" }; }
}
