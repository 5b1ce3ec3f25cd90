using System.Security.Cryptography;
using Korvanta.Kem.GameServer;

namespace Korvanta.GameServer;

/// <summary>AES-128 in CBC mode with PKCS7 padding, one key and vector for everything.</summary>
public sealed class Encryptor : BaseGameServerEncryptor
{
    readonly Aes aes = Aes.Create();
    readonly byte[] iv;

    public Encryptor(byte[] key, byte[] iv)
    {
        aes.Key = key;
        this.iv = iv;
    }

    public override byte[] Encrypt(byte[] data, string version) => aes.EncryptCbc(data, iv);
    public override byte[] Decrypt(byte[] data, string version) => aes.DecryptCbc(data, iv);
}
