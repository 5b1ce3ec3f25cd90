using System.Text.Json.Serialization;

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

/// <summary>Makes a new filter for each source.</summary>
[JsonDerivedType(typeof(LowPassFilterConfiguration), "LowPass")]
[JsonDerivedType(typeof(HighPassFilterConfiguration), "HighPass")]
public interface ISoundFilterConfiguration
{
    ISoundFilter GetFilter();
}

/// <summary>The filters of an effect, in their order.</summary>
public sealed class SoundFilterConfigurationContainer : List<ISoundFilterConfiguration>
{
    public IEnumerable<ISoundFilter> CreateFilters() => ConvertAll(configuration => configuration.GetFilter());
}

public sealed class LowPassFilterConfiguration : ISoundFilterConfiguration
{
    public AnimatedFloat freq { get; set; } = new(5000);
    public float lowpassResonaceQ { get; set; } = 1;

    public ISoundFilter GetFilter() =>
        freq.isConstant ? new LowPassFilter(freq.valueConstant, lowpassResonaceQ) : new DynamicLowPassFilter(freq.Curve, lowpassResonaceQ);
}

public sealed class HighPassFilterConfiguration : ISoundFilterConfiguration
{
    public float cutoffFrequency { get; set; } = 5000;
    public float highpassResonanceQ { get; set; } = 1;

    public ISoundFilter GetFilter() => new HighPassFilter(cutoffFrequency, highpassResonanceQ);
}

/// <summary>A number, or one that follows the distance from the ears: "0:22000, 40:900".</summary>
public sealed class AnimatedFloat(float valueConstant = 0)
{
    public float valueConstant { get; set; } = valueConstant;
    public string? valueCurve { get; set; }

    [JsonIgnore] public bool isConstant => valueCurve == null;
    [JsonIgnore] internal Curve Curve => field ??= Curve.Parse(valueCurve!);

    public float GetValue(float position) => isConstant ? valueConstant : Curve.At(position);
}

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
