using System.Xml.Serialization;

namespace Korvanta.Modes.Story;

/// <summary>One slot of a story match.</summary>
public partial class WrestlerData : Serializable<WrestlerData>
{
    /// <summary>"Franchise" (fixed by the story), "PreviousSelection", "Champion" or "Select".</summary>
    [XmlAttribute] public string? Type { get; set; }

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

    [XmlAttribute] public string? WrestlerID { get; set; }

    [XmlIgnore] public SecureInt? DesiredStars { get; set; }
    [XmlAttribute("DesiredStars")]
    public int DesiredStarsProxy { get => DesiredStars; set => DesiredStars = new SecureInt(value) { Description = "WrestlerData.DesiredStars" }; }

    [XmlIgnore] public SecureInt? OverallRating { get; set; }
    [XmlAttribute("OverallRating")]
    public int OverallRatingProxy { get => OverallRating; set => OverallRating = new SecureInt(value) { Description = "WrestlerData.OverallRating" }; }

    /// <summary>A copy that is as strong as this; below 1 changes nothing.</summary>
    internal WrestlerData With(int stars, int rating) => new()
    {
        Type = Type, WrestlerID = WrestlerID, SegmentIndexProxy = SegmentIndexProxy, WrestlerToUseIndexProxy = WrestlerToUseIndexProxy,
        DesiredStarsProxy = stars < 1 ? DesiredStarsProxy : stars, OverallRatingProxy = rating < 1 ? OverallRatingProxy : rating,
    };
}
