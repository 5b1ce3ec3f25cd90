using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>A made-up team for one bucket.</summary>
public partial class TowerBattleBackupTeam : Serializable<TowerBattleBackupTeam>
{
    [Stored] public SecureString? ID { get; set; }

    [XmlElement("PvPTeamData")] public PvPTeamData? pvpTeamData { get; set; }
}
