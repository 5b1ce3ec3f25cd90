using System.Xml.Serialization;

namespace Korvanta.Superstars;

/// <summary>Some copies of one gear item that a superstar wears.</summary>
public class EquippedGearItem : Serializable<EquippedGearItem>
{
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlIgnore] public SecureInt? Count { get; set; }

    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }
    [XmlAttribute("Count")] public int CountProxy { get => Count; set => Count = new(value) { Description = "EquippedGearItem.Count" }; }

    public EquippedGearItem() { }
    public EquippedGearItem(string? id, int count) => (IDProxy, CountProxy) = (id, count);
    public EquippedGearItem(EquippedGearItem source) : this(source.IDProxy, source.CountProxy) { }
}
