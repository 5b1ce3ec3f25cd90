namespace Korvanta.Modes.Story;

public partial class MatchRestrictionsList
{
    public Restriction? getByTitleHeld(string? title) => Array.Find(Restrictions, r => r.TitleHeldProxy == title);
}
