namespace Korvanta.Kem.RuntimeDataProtection.Serialization;

/// <summary>Turns a value into bytes and back.</summary>
public interface ISerializer
{
    void Serialize(Stream stream, object obj);
    object Deserialize(Stream stream, Type type);
}
