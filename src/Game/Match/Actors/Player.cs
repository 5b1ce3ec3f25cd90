namespace Korvanta.Match.Actors;

/// <summary>An actor in the ring: whatever wears a model and is moved by its controllers.</summary>
public partial class Player : Component
{
    public PlayerModelInfo? ModelInfo { get; protected set; }
}
