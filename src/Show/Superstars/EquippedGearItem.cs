namespace Korvanta.Superstars;

/// <summary>Some copies of one gear item that a superstar wears.</summary>
public partial class EquippedGearItem : Serializable<EquippedGearItem>
{
    [Stored] public SecureString? ID { get; set; }
    [Stored] public SecureInt? Count { get; set; }

    public EquippedGearItem() { }
    public EquippedGearItem(string? id, int count) => (IDProxy, CountProxy) = (id, count);
    public EquippedGearItem(EquippedGearItem source) : this(source.IDProxy, source.CountProxy) { }
}
