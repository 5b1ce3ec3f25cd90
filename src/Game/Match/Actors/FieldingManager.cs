namespace Korvanta.Match.Actors;

/// <summary>Directs the wrestlers in the ring.</summary>
public partial class FieldingManager : Component
{
    /// <summary>The mat lies at height 0 everywhere.</summary>
    public static float GetFieldY(Vector3 position) => 0;
}
