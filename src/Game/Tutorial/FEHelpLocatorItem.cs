namespace Korvanta.Tutorial;

/// <summary>A place on a screen to which the pointer may come.</summary>
public sealed class FEHelpLocatorItem : Component;
