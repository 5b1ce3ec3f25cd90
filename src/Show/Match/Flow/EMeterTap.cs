namespace Korvanta.Match.Flow;

/// <summary>Grade of a tap on the big-move meter.</summary>
public enum EMeterTap { None = -1, Perfect, Great, Good, OK, Poor }
