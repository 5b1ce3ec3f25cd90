using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;
using Korvanta.Kem.GameServer;

namespace Korvanta.GameServer;

/// <summary>Gzip, then AES. Equal input gives equal bytes. The key keeps nothing secret from whoever owns the machine:
/// what protects players is the server's own checks and the line.</summary>
public sealed class GzipEncryptedCompressor : BaseGameServerCompressor
{
    /// <summary>More than any body or file of ours; stops a few bytes from unpacking into all memory.</summary>
    public int LargestBody { get; init; } = 256 << 20;

    readonly BaseGameServerEncryptor encryptor;

    public GzipEncryptedCompressor() : this(CodecSettings.Ours) { }

    public GzipEncryptedCompressor(CodecSettings settings)
    {
        encoding = "deflate110";
        encryptor = new Encryptor(settings.Key, settings.Iv);
    }

    public override byte[] Compress(byte[] data, string version)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal, leaveOpen: true)) gzip.Write(data);
        return encryptor.Encrypt(packed.ToArray(), version);
    }

    public override byte[] Compress(string jsonData, string version) => Compress(Encoding.UTF8.GetBytes(jsonData), version);

    public override byte[] Decompress(byte[] data, string version)
    {
        try
        {
            var packed = encryptor.Decrypt(data, version);
            using var gzip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
            var plain = new byte[LengthIn(packed)];
            if (gzip.ReadAtLeast(plain, plain.Length, throwOnEndOfStream: false) < plain.Length || gzip.ReadByte() >= 0)
                throw new InvalidDataException("The body is not as long as it says");
            return plain;
        }
        catch (Exception error)
        {
            Log.Warning($"[GzipEncryptedCompressor] decryption or decompression failed: {error.Message}");
            throw;
        }
    }

    /// <summary>Gzip ends with the length of what it holds. No length is believed that so few bytes can't unpack to.</summary>
    int LengthIn(byte[] packed)
    {
        const int mostFromOneByte = 1032;
        if (packed.Length == 0) return 0; // what .NET packs nothing into
        var length = packed.Length < sizeof(uint) ? uint.MaxValue : BinaryPrimitives.ReadUInt32LittleEndian(packed.AsSpan(packed.Length - sizeof(uint)));
        var isPlausible = length <= LargestBody && length <= packed.Length * (long)mostFromOneByte;
        return isPlausible ? (int)length : throw new InvalidDataException("The body is too large");
    }
}
