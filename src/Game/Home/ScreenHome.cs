namespace Korvanta.Home;

/// <summary>Where everything begins: what to do next, what is new, and how the player stands.</summary>
public sealed partial class ScreenHome : UIScreen;
