namespace Korvanta.Modes.Battles;

/// <summary>The five superstars that a user sends into a roster battle.</summary>
public partial class BrandBattleRosterData : Serializable<BrandBattleRosterData>
{
    public BrandBattleRosterData() { }

    public BrandBattleRosterData(BrandBattleRosterData other)
    {
        BrandBattleSuperstar1 = other.BrandBattleSuperstar1;
        TagTeamMember1 = other.TagTeamMember1;
        TagTeamMember2 = other.TagTeamMember2;
        BrandBattleFemaleSuperstar1 = other.BrandBattleFemaleSuperstar1;
        BrandBattleFemaleSuperstar2 = other.BrandBattleFemaleSuperstar2;
    }

    public RosterPlayer? BrandBattleSuperstar1 { get; set; }
    public RosterPlayer? TagTeamMember1 { get; set; }
    public RosterPlayer? TagTeamMember2 { get; set; }
    public RosterPlayer? BrandBattleFemaleSuperstar1 { get; set; }
    public RosterPlayer? BrandBattleFemaleSuperstar2 { get; set; }
}
