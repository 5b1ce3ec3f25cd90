using System.Xml.Serialization;

namespace Korvanta.Modes.Story;

/// <summary>A superstar in a slot of the running storyline, with the health it carries on (1000 = full).</summary>
public partial class WrestlerUsed : Serializable<WrestlerUsed>
{
    public WrestlerUsed() { }

    public WrestlerUsed(int storylineIndex, int segmentIndex, int wrestlerToUseIndex, string wrestlerId, int gameHealth, int previousGameHealth)
    {
        StorylineIndex = storylineIndex;
        SegmentIndex = segmentIndex;
        WrestlerToUseIndex = wrestlerToUseIndex;
        WrestlerID = wrestlerId;
        GameHealth = gameHealth;
        PreviousGameHealth = previousGameHealth;
    }

    [XmlIgnore] public SecureInt? StorylineIndex { get; set; }
    [XmlAttribute("StorylineIndex")] public int StorylineIndexProxy { get => StorylineIndex; set => StorylineIndex = value; }

    [XmlIgnore] public SecureInt? SegmentIndex { get; set; }
    [XmlAttribute("SegmentIndex")] public int SegmentIndexProxy { get => SegmentIndex; set => SegmentIndex = value; }

    [XmlIgnore] public SecureInt? WrestlerToUseIndex { get; set; }
    [XmlAttribute("WrestlerToUseIndex")] public int WrestlerToUseIndexProxy { get => WrestlerToUseIndex; set => WrestlerToUseIndex = value; }

    [XmlIgnore] public SecureString? WrestlerID { get; set; }
    [XmlAttribute("WrestlerID")] public string? WrestlerIDProxy { get => WrestlerID; set => WrestlerID = value; }

    [XmlIgnore] public SecureInt? GameHealth { get; set; }
    [XmlAttribute("GameHealth")] public int GameHealthProxy { get => GameHealth; set => GameHealth = value; }

    [XmlIgnore] public SecureInt? PreviousGameHealth { get; set; }
    [XmlAttribute("PreviousGameHealth")] public int PreviousGameHealthProxy { get => PreviousGameHealth; set => PreviousGameHealth = value; }
}
