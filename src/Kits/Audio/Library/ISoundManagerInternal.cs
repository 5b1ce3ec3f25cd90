namespace Korvanta.Kem.SoundManager.Internals;

/// <summary>What the effects need of the library.</summary>
public interface ISoundManagerInternal
{
    IAudioSourcePool GetSharedAudioSourcePool(string id);
    IAudioSourcePoolConfigurable GetUniqueAudioSourcePool(int size, bool allowInterruption, string displayedName);
    IAudioSourceList GetAudioSourceList(int size, IAudioSourceOwner owner, string displayedName);
    IResourceLoader resourceLoader { get; }
    void OnAllConfigurationInstancesDisposed(ISoundEffectConfiguration config);
}
