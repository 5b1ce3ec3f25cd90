namespace Korvanta.Tutorial;

/// <summary>The pointer that shows a newcomer where to tap next.</summary>
public sealed class FEHelpIndicatorItem : Component;
