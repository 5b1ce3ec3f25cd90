namespace Korvanta.Modes.Battles;

/// <summary>The kind of a match. Sent and stored by name.</summary>
public enum MatchType
{
    Tutorial,
    Standard,
    TowerEvent,
    PrimeEventSimulation,
}
