namespace Korvanta.Match.Actors;

/// <summary>A wrestler in the ring.</summary>
public partial class Wrestler : Player
{
}
