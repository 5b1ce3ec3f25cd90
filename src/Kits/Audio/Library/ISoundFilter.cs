namespace Korvanta.Kem.SoundManager.Internals;

/// <summary>Shapes what a source plays, from its configuring until the next one.</summary>
public interface ISoundFilter : IDisposable
{
    void Attach(Node sourceObject);

    // For filters that move by themselves. The engine's own follow their source without being told.
    void OnSourcePlay() { }
    void OnSourcePause() { }
    void OnSourceStop() { }
}
