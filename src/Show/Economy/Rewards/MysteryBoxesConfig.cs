using System.Xml.Serialization;

namespace Korvanta.Economy.Rewards;

/// <summary>What rewards are worth when a guarantee is worked out.</summary>
public partial class MysteryBoxesConfig : Serializable<MysteryBoxesConfig>
{
    [XmlAttribute] public bool GuaranteeEnabled { get; set; }
    [XmlElement("MysteryBoxValue")] public MysteryBoxValue[] Value { get; set => field = value ?? []; } = [];
}

/// <summary>The worth of one unit of a reward.</summary>
public partial class MysteryBoxValue : Serializable<MysteryBoxValue>
{
    [XmlIgnore] public SecureInt Category { get; set; } = new();
    [XmlAttribute("Category")] public int CategoryProxy { get => Category; set => Category = value; }
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }
    [XmlIgnore] public SecureFloat Value { get; set; } = new();
    [XmlAttribute("Value")] public float ValueProxy { get => Value; set => Value = value; }
}
