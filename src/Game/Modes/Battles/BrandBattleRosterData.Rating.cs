namespace Korvanta.Modes.Battles;

public partial class BrandBattleRosterData
{
    /// <summary>The sum over those who are there.</summary>
    [System.Xml.Serialization.XmlIgnore]
    public float CurrentOverallRating =>
        new[] { BrandBattleSuperstar1, TagTeamMember1, TagTeamMember2, BrandBattleFemaleSuperstar1, BrandBattleFemaleSuperstar2 }
            .Sum(player => player?.CurrentOverallRating(null, null) ?? 0);
}
