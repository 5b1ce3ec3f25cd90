namespace Korvanta.Analytics;

/// <summary>What the game tells about how it is played: one method for each happening. No report disturbs its caller.</summary>
public sealed partial class GameAnalytics
{
}
