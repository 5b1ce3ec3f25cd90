namespace Korvanta.Match.Actors;

/// <summary>Two balls and all between them.</summary>
public sealed class PlayerModelClothColliderSpherePair : PlayerModelClothCollider
{
    public Ball first = null!, second = null!;
}
