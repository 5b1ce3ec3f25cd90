namespace Korvanta.Match.Actors;

/// <summary>Something that cloth slides off.</summary>
public abstract class PlayerModelClothCollider : Component;
