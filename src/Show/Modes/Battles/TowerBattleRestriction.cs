using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>Whom one level admits.</summary>
public partial class TowerBattleRestriction
{
    [XmlAttribute] public string? ID { get; set; }

    [Stored] public SecureString? RestrictionID { get; set; }
}
