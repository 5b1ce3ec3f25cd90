namespace Korvanta.Match.Arena;

/// <summary>Rhythm of a crowd chant.</summary>
public enum EVisualChantStyle
{
    None = -1, ThreeCountPairs, ThreeCountRoll, FourCountRest, FourCountQuick,
    SixCountCall, SevenCountPlain, EightCountPlain, EightCountStomp
}
