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

    [Stored] public SecureInt? StorylineIndex { get; set; }

    [Stored] public SecureInt? SegmentIndex { get; set; }

    [Stored] public SecureInt? WrestlerToUseIndex { get; set; }

    [Stored] public SecureString? WrestlerID { get; set; }

    [Stored] public SecureInt? GameHealth { get; set; }

    [Stored] public SecureInt? PreviousGameHealth { get; set; }
}
