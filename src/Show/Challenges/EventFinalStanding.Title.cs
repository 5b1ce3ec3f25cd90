using static Korvanta.Tevlin.Localization;

namespace Korvanta.Challenges;

public partial class EventFinalStanding
{
    /// <summary>"RANK #1" or "RANKS #2 - 5"</summary>
    internal string Title =>
        (int)MinPlace == (int)MaxPlace ? GetStringFormat("RANK #{0}", (int)MinPlace) : GetStringFormat("RANKS #{0} - {1}", (int)MinPlace, (int)MaxPlace);
}
