using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>The opponents when too few other users are found.</summary>
public partial class BrandBattleBackupRosters : Serializable<BrandBattleBackupRosters>
{
    [XmlElement("BrandBattleBackupRoster")] public BrandBattleBackupRoster[] BackupRosters { get; set => field = value ?? []; } = [];
}

/// <summary>The weak opponents for users who rate below the lowest matching level.</summary>
public partial class BrandBattleEasyEarlyOpponentRosters : Serializable<BrandBattleEasyEarlyOpponentRosters>
{
    [XmlElement("BrandBattleBackupRoster")] public BrandBattleBackupRoster[] BackupRosters { get; set => field = value ?? []; } = [];
}

/// <summary>A made-up opponent, written as a whole user record.</summary>
public partial class BrandBattleBackupRoster : Serializable<BrandBattleBackupRoster>
{
    [XmlElement("UserData")] public UserData? user { get; set; }
    [XmlAttribute] public string? MatchingLevelID { get; set; }
}
