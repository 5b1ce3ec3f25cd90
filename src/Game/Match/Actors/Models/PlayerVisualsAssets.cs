namespace Korvanta.Match.Actors;

/// <summary>Hair pieces to choose from.</summary>
public sealed class PlayerVisualsAssets : Component
{
    public Hair? MediumBeardAverage, MediumBeardThin, LongBeardAverage, LongBeardThin, MustacheAverage, MustacheThin;
    public Hair? LongHairHelmet, LongHairCap, DreadsHelmet, DreadsCap;
}
