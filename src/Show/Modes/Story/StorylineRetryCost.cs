using System.Xml.Serialization;

namespace Korvanta.Modes.Story;

/// <summary>The price of one more try at a lost match.</summary>
public partial class StorylineRetryCost : Serializable<StorylineRetryCost>
{
    [XmlIgnore] public SecureInt? SegmentsRemaining { get; set; }
    [XmlAttribute("SegmentsRemaining")]
    public int SegmentsRemainingProxy
    {
        get => SegmentsRemaining;
        set => SegmentsRemaining = new SecureInt(value) { Description = "StorylineRetryCost.SegmentsRemaining" };
    }

    [XmlIgnore] public SecureInt? HardCurrencyPrice { get; set; }
    [XmlAttribute("HardCurrencyPrice")]
    public int HardCurrencyPriceProxy
    {
        get => HardCurrencyPrice;
        set => HardCurrencyPrice = new SecureInt(value) { Description = "StorylineRetryCost.HardCurrencyPrice" };
    }

    [XmlAttribute] public bool AllowCVA { get; set; }
}
