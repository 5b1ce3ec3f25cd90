using System.Xml.Serialization;

namespace Korvanta.Data;

/// <summary>Stores a protected value of a record as a plain attribute of its XML, under its own name or the given one.
/// The property that does it, <c>NameProxy</c>, is made by the build. The names are what players' records are written with: they never change.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class StoredAttribute(string? name = null) : XmlIgnoreAttribute
{
    public string? Name { get; } = name;

    /// <summary>As an element of its own in place of an attribute.</summary>
    public bool IsElement { get; init; }

    /// <summary>What a report of tampering calls it, where that isn't class and property.</summary>
    public string? Report { get; init; }
}
