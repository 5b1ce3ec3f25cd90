namespace Korvanta.Resting;

/// <summary>The upgrades tab of the team screens.</summary>
public sealed class TIUpgrades : UIScreen;
