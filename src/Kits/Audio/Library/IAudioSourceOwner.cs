namespace Korvanta.Kem.SoundManager.Internals;

/// <summary>For whom a source plays.</summary>
public interface IAudioSourceOwner
{
    /// <summary>The source now plays for somebody else.</summary>
    void OnAudioSourceRevoked();
    AudioType type { get; }
    DuckingType duckingType { get; }
}
