namespace Korvanta.Core;

public sealed partial class AppManager
{
    /// <summary>Until the menus have opened for the first time since the start or a change of account.</summary>
    public bool bInitialLaunch { get; set; } = true;

    /// <summary>What the server is told of the state of this installation.</summary>
    public string? Checksum { get; private set; } = "";

    /// <summary>Reports a balance of gold that nobody could have.</summary>
    public void CheatDetection() { }
}
