namespace Korvanta.Modes.Battles;

// Doors to what is still being built. A class goes when the real one is there.

/// <summary>The list of all battles.</summary>
public sealed class MMGames : ScreenNotOpenYet;
