using System.Xml.Serialization;

namespace Korvanta.Modes.Story;

/// <summary>The price of one more try at a lost match.</summary>
public partial class StorylineRetryCost : Serializable<StorylineRetryCost>
{
    [Stored] public SecureInt? SegmentsRemaining { get; set; }

    [Stored] public SecureInt? HardCurrencyPrice { get; set; }

    [XmlAttribute] public bool AllowCVA { get; set; }
}
