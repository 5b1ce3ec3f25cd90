namespace Korvanta.Kem.SoundManager.Internals;

/// <summary>The engine's own filter on the source's node.</summary>
abstract class EngineFilter<T>(Action<T> setUp) : ISoundFilter where T : Component, new()
{
    T? filter;

    public void Attach(Node sourceObject) => setUp(filter = sourceObject.Add<T>());

    public void Dispose()
    {
        filter?.Remove();
        filter = null;
    }
}

sealed class LowPassFilter(float cutoffFrequency, float lowpassResonanceQ)
    : EngineFilter<LowPass>(filter => (filter.Cutoff, filter.Resonance) = (cutoffFrequency, lowpassResonanceQ));

sealed class HighPassFilter(float cutoffFrequency, float highpassResonanceQ)
    : EngineFilter<HighPass>(filter => (filter.Cutoff, filter.Resonance) = (cutoffFrequency, highpassResonanceQ));

/// <summary>Follows the distance from the ears while the source plays.</summary>
sealed class DynamicLowPassFilter(Curve cutoffFrequency, float lowpassResonanceQ)
    : EngineFilter<LowPass>(filter => (filter.ByDistance, filter.Resonance) = (cutoffFrequency, lowpassResonanceQ));
