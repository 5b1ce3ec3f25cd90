namespace Korvanta.Audio;

/// <summary>The voices of an arena's crowd, set in its scene. The background loops.</summary>
public sealed class CrowdSoundContainer : Component
{
    public AudioSource Background = null!, BigCheer = null!, MediumCheer = null!, SmallCheer = null!, One = null!, Boo = null!, Groan = null!,
        Surprise = null!, Surprise2 = null!, RhythmCheer = null!, ThisIsAwesome = null!, ThreeOhhh = null!, ThreeShort = null!, TooSweet = null!,
        Two = null!, TwoLong = null!, Woo = null!, WinCheerLong = null!, LoseBooLong = null!, Reaction = null!, Reaction2 = null!;
}
