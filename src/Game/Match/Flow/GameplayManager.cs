namespace Korvanta.Match.Flow;

/// <summary>Runs the match of its scene.</summary>
public sealed partial class GameplayManager : Component
{
    public static GameplayManager? Instance { get; private set; }

    /// <summary>Models and moves are still on their way.</summary>
    public bool IsLoading { get; private set; }

    /// <summary>What the loading scene counts, up to 100.</summary>
    public int LoadingPosition { get; private set; }

    public void Stop() { }
}
