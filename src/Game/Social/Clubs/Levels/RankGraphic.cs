namespace Korvanta.Social;

/// <summary>A club's level as a Roman numeral on its picture.</summary>
public struct RankGraphic
{
    public Label? _TextRank;

    public readonly void Show(ClubProgressionInfo info) => _TextRank.SafeSetText(Utils.GetRomanNumeral(info.Level));
}
