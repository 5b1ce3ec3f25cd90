namespace Korvanta.Match.Actors;

/// <summary>For developers: the root of a scene with nothing but a ring, in which to measure places.</summary>
public sealed class MovePositionTest : Component;
