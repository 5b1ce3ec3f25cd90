namespace Korvanta.Match.Flow;

/// <summary>What a tap meter is shown for.</summary>
public enum ETapMeterType { Attack, TryToCounter, TryToLimitDamage, Pinfall, NoMeterShownOrInputAllowed }
