namespace Korvanta.Kem.SoundManager;

/// <summary>One playing of an effect that can be moved and stopped.</summary>
public interface ISoundEffectInstance : IDisposable
{
    void Play();
    Vector3 position { get; set; }
    void Stop();
}
