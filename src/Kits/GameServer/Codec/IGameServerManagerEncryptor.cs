namespace Korvanta.Kem.GameServer;

/// <summary>The cipher inside a codec.</summary>
public interface IGameServerManagerEncryptor
{
    byte[] Encrypt(byte[] data, string version);
    byte[] Decrypt(byte[] data, string version);
}
