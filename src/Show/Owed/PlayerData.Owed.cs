namespace Korvanta.Superstars;

public partial class PlayerData
{
    public string GetRarityImageName() => "Star_" + RarityImagePart();
    public string GetSuperstarFrameImageName() => "SuperstarFrame_" + RarityImagePart();
    public string GetSuperstarProfileFrameImageName() => "FrameRarity_" + RarityImagePart();

    public string GetImageNameForStyle() => Style switch
    {
        EStyle.Cunning => "StyleCunning",
        EStyle.Powerhouse => "StylePowerhouse",
        EStyle.HighFlyer => "StyleHighFlyer",
        EStyle.Charismatic => "StyleCharismatic",
        EStyle.Specialist => "StyleSpecial",
        _ => ""
    };

    public string? CrowdSignSetName() => ModelName;
    public string CrowdSignTeamSetName() => "TeamName";

    public string GetPlayerFactionImageName() => PlayerFaction switch
    {
        EPlayerFaction.Vexmoor => "VexmoorLive",
        EPlayerFaction.QXL => "QXL",
        EPlayerFaction.HallOfFame => "BrandLogo_ZAV",
        EPlayerFaction.Classic => "BrandLogo_Classic",
        EPlayerFaction.FactionTarsel => "BrandLogo_Tarsel",
        _ => "Fen"
    };

    string RarityImagePart() => Rarity switch
    {
        RARITY_EPIC or RARITY_ULTRA_RARE or RARITY_RARE or RARITY_UNCOMMON or RARITY_COMMON => Rarity,
        _ => "Default"
    };

    /// <summary>The label the two share, the other's last one if there are several; empty when they are no allies.</summary>
    public string GetAllianceName(PlayerData? playerData) =>
        IsInAllianceWithAnother(playerData) ? playerData!.PlayerAlliancesLabels!.Last(PlayerAlliancesLabels!.Contains) : "";

    /// <summary>The names of all alliances with the four; one empty name when there is none.</summary>
    public List<string> GetAllActiveAllianceNamesWithManyOthers(PlayerData? playerData1, PlayerData? playerData2, PlayerData? playerData3,
        PlayerData? playerData4)
    {
        List<string> names = [];
        foreach (var other in (ReadOnlySpan<PlayerData?>)[playerData1, playerData2, playerData3, playerData4])
        {
            if (!IsInAllianceWithAnother(other)) continue;
            var name = GetAllianceName(other);
            if (!names.Contains(name)) names.Add(name);
        }
        return names.Count > 0 ? names : [""];
    }
}
