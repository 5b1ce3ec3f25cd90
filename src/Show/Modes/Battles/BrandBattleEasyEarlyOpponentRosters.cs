using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>The weak opponents for users who rate below the lowest matching level.</summary>
public class BrandBattleEasyEarlyOpponentRosters : Serializable<BrandBattleEasyEarlyOpponentRosters>
{
    [XmlElement("BrandBattleBackupRoster")] public BrandBattleBackupRoster[] BackupRosters { get; set => field = value ?? []; } = [];
}
