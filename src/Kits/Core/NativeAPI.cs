namespace Korvanta.Kem.Diagnostics.Internal;

/// <summary>Where a failed check ends.</summary>
public static class NativeAPI
{
    public static void Kem_Diagnostics_Abort() => throw new InvalidOperationException("Abort Requested");
}
