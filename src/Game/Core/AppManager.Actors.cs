namespace Korvanta.Core;

public sealed partial class AppManager
{
    /// <summary>The moves' animations, of the match and for what shows wrestlers elsewhere.</summary>
    public MoveAnimationsManager MoveAnimationsManager { get; private set; } = null!;

    public PlayerVisualsManager PlayerVisualsManager { get; private set; } = null!;
}
