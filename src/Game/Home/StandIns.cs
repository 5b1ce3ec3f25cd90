namespace Korvanta.Home;

/// <summary>Still being built.</summary>
public sealed class MMSettings : ScreenNotOpenYet;
