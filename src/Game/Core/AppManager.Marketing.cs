namespace Korvanta.Core;

/// <summary>What the marketing services tell the game. Apart from purchases it only goes to the log.</summary>
public sealed partial class AppManager
{
}
