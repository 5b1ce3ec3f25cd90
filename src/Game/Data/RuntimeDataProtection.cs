using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Xml;
using System.Xml.Schema;
using System.Xml.Serialization;
using Korvanta.Kem.RuntimeDataProtection.Internal;
using Korvanta.Kem.RuntimeDataProtection.Serialization;

namespace Korvanta.Kem.RuntimeDataProtection
{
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

    /// <summary>Any value, masked while nobody reads it. For what the protected values of the records don't cover.</summary>
    public sealed class Encrypted<T> : IXmlSerializable, ICloneable
    {
        static readonly SpecializedSerializer serializer = new();

        readonly EncryptedData data;

        public Encrypted() : this(default(T)) { }

        public Encrypted(T? value)
        {
            data = new EncryptedData();
            Set(value);
        }

        public Encrypted(Encrypted<T> other) => data = new EncryptedData(other.data);

        public void Set(T? value)
        {
            if (value is null)
            {
                data.Reset();
                return;
            }
            using var plain = new MemoryStream();
            serializer.Serialize(plain, value);
            data.Set(plain.GetBuffer(), 0, (int)plain.Length);
            CryptographicOperations.ZeroMemory(plain.GetBuffer());
        }

        public T? Get()
        {
            if (data.DataLength == 0) return default;
            var plain = new byte[data.DataLength];
            data.Get(plain, 0, plain.Length);
            try { return (T)serializer.Deserialize(new MemoryStream(plain), typeof(T)); }
            finally { CryptographicOperations.ZeroMemory(plain); }
        }

        public Encrypted<T> Clone() => new(this);
        object ICloneable.Clone() => Clone();

        public static implicit operator Encrypted<T>(T? value) => new(value);
        public static implicit operator T?(Encrypted<T>? value) => value is null ? default : value.Get();

        public static Encrypted<T> Parse(string s)
        {
            ArgumentNullException.ThrowIfNull(s);
            return new((T)Convert.ChangeType(s, typeof(T), CultureInfo.InvariantCulture));
        }

        public override string ToString() => Get()?.ToString() ?? "";

        public XmlSchema? GetSchema() => null;

        public void WriteXml(XmlWriter writer)
        {
            if (Get() is { } value) writer.WriteValue(value);
        }

        public void ReadXml(XmlReader reader)
        {
            reader.MoveToContent();
            if (reader.IsEmptyElement)
            {
                reader.Read();
                Set(default);
            }
            else Set((T)reader.ReadElementContentAs(typeof(T), null!));
        }
    }
}

namespace Korvanta.Kem.RuntimeDataProtection.Internal
{
    /// <summary>Masked bytes with their key, a new one each time.</summary>
    public sealed class EncryptedData
    {
        byte[]? data;
        uint key;

        public int DataLength => data?.Length ?? 0;

        public EncryptedData() { }

        public EncryptedData(EncryptedData other)
        {
            if (other.data == null) return;
            var plain = new byte[other.DataLength];
            other.Get(plain, 0, plain.Length);
            TransferUnencryptedData(plain);
        }

        public void Set(byte[] arr, int offset, int length)
        {
            if (length == 0) Reset();
            else TransferUnencryptedData(arr[offset..(offset + length)]);
        }

        /// <summary>Masks the array itself and keeps it.</summary>
        public void TransferUnencryptedData(byte[] data)
        {
            key = BitConverter.ToUInt32(RandomNumberGenerator.GetBytes(sizeof(uint)));
            Encryption.Encrypt(data, 0, data.Length, key);
            this.data = data;
        }

        /// <summary>As many bytes as there are and fit.</summary>
        public int Get(byte[] arr, int offset, int length)
        {
            if (data == null) return 0;
            var count = Math.Min(length, data.Length);
            data.AsSpan(0, count).CopyTo(arr.AsSpan(offset));
            Encryption.Encrypt(arr, offset, count, key);
            return count;
        }

        public void Reset() => (data, key) = (null, 0);
    }
}

namespace Korvanta.Kem.RuntimeDataProtection.Serialization
{
    public interface ISerializer
    {
        void Serialize(Stream stream, object obj);
        object Deserialize(Stream stream, Type type);
    }

    /// <summary>Numbers and texts as their bytes, all else as XML.</summary>
    public sealed class SpecializedSerializer : ISerializer
    {
        public void Serialize(Stream stream, object obj)
        {
            ArgumentNullException.ThrowIfNull(stream);
            ArgumentNullException.ThrowIfNull(obj);
            var bytes = new byte[sizeof(int)];
            switch (obj)
            {
                case int number:
                    BinaryPrimitives.WriteInt32LittleEndian(bytes, number);
                    stream.Write(bytes);
                    break;
                case float number:
                    BinaryPrimitives.WriteSingleLittleEndian(bytes, number);
                    stream.Write(bytes);
                    break;
                case string text:
                    var letters = Encoding.UTF8.GetBytes(text);
                    BinaryPrimitives.WriteInt32LittleEndian(bytes, letters.Length);
                    stream.Write(bytes);
                    stream.Write(letters);
                    break;
                default:
                    new XmlSerializer(obj.GetType()).Serialize(stream, obj);
                    break;
            }
        }

        public object Deserialize(Stream stream, Type type)
        {
            ArgumentNullException.ThrowIfNull(stream);
            ArgumentNullException.ThrowIfNull(type);
            if (type == typeof(int)) return BinaryPrimitives.ReadInt32LittleEndian(Read(sizeof(int)));
            if (type == typeof(float)) return BinaryPrimitives.ReadSingleLittleEndian(Read(sizeof(float)));
            if (type == typeof(string)) return Encoding.UTF8.GetString(Read(BinaryPrimitives.ReadInt32LittleEndian(Read(sizeof(int)))));
            return new XmlSerializer(type).Deserialize(stream)!;

            byte[] Read(int length)
            {
                var bytes = new byte[length];
                stream.ReadExactly(bytes);
                return bytes;
            }
        }
    }
}
