namespace Korvanta.Match.Arena;

/// <summary>What the people in the stands are doing.</summary>
public enum CrowdState { Normal, Cheering, Clapping }
