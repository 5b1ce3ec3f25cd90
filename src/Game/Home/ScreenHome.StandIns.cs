namespace Korvanta.Home;

// The lists of cards are still being built.
public sealed partial class ScreenHome
{
    /// <summary>Lists anew what waits for the player. True when a newcomer is being shown the tower: no other help may point then.</summary>
    public bool UpdateYourTurnItemUI() => false;

    /// <summary>Lists anew what is free or soon over.</summary>
    public void UpdateQuickLinks(bool disableHelp) { }
}
