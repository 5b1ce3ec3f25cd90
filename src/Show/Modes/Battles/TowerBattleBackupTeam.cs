using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>A made-up team for one bucket.</summary>
public class TowerBattleBackupTeam : Serializable<TowerBattleBackupTeam>
{
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }

    [XmlElement("PvPTeamData")] public PvPTeamData? pvpTeamData { get; set; }
}
