namespace Korvanta.Kem.SoundManager;

/// <summary>A configured effect. Its samples stay in memory until the last handle is disposed.</summary>
public interface ISoundEffect : IDisposable
{
    void Play();
    void Play(Vector3 position);
    ISoundEffectInstance SpawnInstance();
}
