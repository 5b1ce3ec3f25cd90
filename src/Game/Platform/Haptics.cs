namespace Korvanta.Platform;

public enum HapticType { SelectionChange, ImpactLight, ImpactMedium, ImpactHeavy, Success, Warning, Failure, None }

/// <summary>A desktop does not shake; callers need not know.</summary>
public static class HapticHelper
{
    public static bool HapticAvailable => false;
    public static void Trigger(HapticType type) { }
}
