namespace Korvanta.Superstars.Items;

// Doors to what is still being built. A class goes when the real one is there.

public sealed class DialogItemLocations : NotOpenYet
{
    public bool bFromStorylineFlow { get; set; }

    public void Set(RewardData reward) { }
    public void Reset() { }
}
