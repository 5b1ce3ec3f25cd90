namespace Korvanta.Data;

/// <summary>A cipher from text to text.</summary>
public interface IEncryption
{
    string? Encrypt(string? plainText, string password);
    string? Decrypt(string? cipherText, string password);
}
