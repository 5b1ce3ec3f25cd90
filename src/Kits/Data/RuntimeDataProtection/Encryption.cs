namespace Korvanta.Kem.RuntimeDataProtection;

/// <summary>Masks bytes in place. The same call with the same key gives them back.</summary>
public static class Encryption
{
    /// <summary>Returns the key for the bytes that follow.</summary>
    public static uint Encrypt(byte[] arr, int offset, int length, uint key)
    {
        ArgumentNullException.ThrowIfNull(arr);
        ArgumentOutOfRangeException.ThrowIfNegative(offset);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(offset, arr.Length);
        ArgumentOutOfRangeException.ThrowIfNegative(length);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(length, arr.Length - offset);
        foreach (ref var one in arr.AsSpan(offset, length))
        {
            one ^= (byte)key;
            key = GenerateNextUInt(key);
        }
        return key;
    }

    public static uint GenerateNextUInt(uint value) => unchecked(value * 1664525 + 1013904223);
}
