using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>Whom one level admits.</summary>
public class TowerBattleRestriction
{
    [XmlAttribute] public string? ID { get; set; }

    [XmlIgnore] public SecureString? RestrictionID { get; set; }
    [XmlAttribute("RestrictionID")] public string? RestrictionIDProxy { get => RestrictionID; set => RestrictionID = value; }
}
