using System.Xml.Serialization;

namespace Korvanta.Data;

/// <summary>The switch of a section of the configuration.</summary>
public sealed class Flags : Serializable<Flags>
{
    [XmlAttribute] public bool Enabled { get; set; }
}
