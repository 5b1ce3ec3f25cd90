namespace Korvanta.Kem.SoundManager;

/// <summary>Where the sound library begins.</summary>
public static class SoundManager
{
    /// <summary>Null until the library is initialised.</summary>
    public static ISoundManager? Instance { get; private set; }
}
