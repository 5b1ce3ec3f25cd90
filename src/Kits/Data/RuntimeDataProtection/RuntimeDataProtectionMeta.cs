namespace Korvanta.Kem.RuntimeDataProtection;

/// <summary>Which version of the masking this is.</summary>
public static class RuntimeDataProtectionMeta
{
    public const string Version = "1.1.0.0";
}
