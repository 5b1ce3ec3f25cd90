namespace Korvanta.Match.Actors;

public sealed partial class PlayerModelInfo
{
    // Clips may call these two.
    public void ThrowPitch() { }

    public void DropBat() { }
}
