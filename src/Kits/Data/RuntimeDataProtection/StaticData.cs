using System.Security.Cryptography;

namespace Korvanta.Kem.RuntimeDataProtection.Internal;

/// <summary>Draws the keys of masked values. Not with the game's die: masking must not change anybody's luck.</summary>
public static class StaticData
{
    public static uint GenerateUInt() => BitConverter.ToUInt32(RandomNumberGenerator.GetBytes(sizeof(uint)));
}
