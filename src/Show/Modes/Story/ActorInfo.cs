using System.Xml.Serialization;

namespace Korvanta.Modes.Story;

/// <summary>A person on a talk screen; without text the person is shown but does not speak.</summary>
public partial class ActorInfo : Serializable<ActorInfo>
{
    [XmlAttribute] public string? ID { get; set; }

    [XmlAttribute("Text")] public string? TextProxy { get; set; }
    [XmlIgnore] public string? Text => Tevlin.Localization.GetString(TextProxy!);

    [XmlIgnore] public SecureInt? SegmentIndex { get; set; }
    [XmlAttribute("SegmentIndex")]
    public int SegmentIndexProxy { get => SegmentIndex; set => SegmentIndex = new SecureInt(value) { Description = "WrestlerData.SegmentIndex" }; }

    [XmlIgnore] public SecureInt? WrestlerToUseIndex { get; set; }
    [XmlAttribute("WrestlerToUseIndex")]
    public int WrestlerToUseIndexProxy
    {
        get => WrestlerToUseIndex;
        set => WrestlerToUseIndex = new SecureInt(value) { Description = "WrestlerData.WrestlerToUseIndex" };
    }
}
