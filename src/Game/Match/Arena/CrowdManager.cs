namespace Korvanta.Match.Arena;

public enum CrowdState { Normal, Cheering, Clapping }

/// <summary>Moves the people in the stands.</summary>
public sealed partial class CrowdManager : Component
{
    public static void SetCrowdState(CrowdState crowdState) { }

    /// <summary>For a while, then back to normal.</summary>
    public static void SetCrowdState(CrowdState crowdState, float duration) { }
}
