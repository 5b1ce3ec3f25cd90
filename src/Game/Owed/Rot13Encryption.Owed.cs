namespace Korvanta.Data;

/// <summary>Letters thirteen places on. Used by nothing.</summary>
public sealed class Rot13Encryption : IEncryption
{
    public string? Encrypt(string? plainText, string password) => Transform(plainText!);
    public string? Decrypt(string? cipherText, string password) => Transform(cipherText!);

    public static string Transform(string value) => string.Create(value.Length, value, static (into, from) =>
    {
        for (var i = 0; i < from.Length; i++)
            into[i] = !char.IsAsciiLetter(from[i]) ? from[i] : (char)(from[i] + ((from[i] | 32) < 'n' ? 13 : -13));
    });
}
