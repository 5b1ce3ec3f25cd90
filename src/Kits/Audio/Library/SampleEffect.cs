namespace Korvanta.Kem.SoundManager.Internals;

/// <summary>A handle on an effect, for plays that nobody follows up.</summary>
class SampleEffect : ISoundEffect, IAudioSourceOwner
{
    protected readonly SampleEffectConfiguration _configuration;
    bool _disposed;

    public SampleEffect(SampleEffectConfiguration configuration)
    {
        _configuration = configuration;
        configuration.AddEffectReference();
    }

    public AudioType type => _configuration.type;
    public DuckingType duckingType => _configuration.duckingSettings.duckingEffect;

    public void OnAudioSourceRevoked() { }

    public void Play() => Play(Vector3.Zero);

    public virtual void Play(Vector3 position)
    {
        if (_configuration.GetSource(this) is not { } source) return;
        source.position = position;
        if (source.isPlaying) return;
        source.Play(_configuration.timingSettings.fadeInTime);
        _configuration.OnPlay();
    }

    public virtual ISoundEffectInstance SpawnInstance() => new SampleEffectInstance(_configuration);

    public void Dispose()
    {
        if (_disposed) return;
        _disposed = true;
        _configuration.ReleaseEffectReference(null);
    }
}

/// <summary>Each play begins after the effect's delay.</summary>
sealed class SampleEffectTimed(SampleEffectConfiguration configuration) : SampleEffect(configuration)
{
    public override void Play(Vector3 position)
    {
        using var instance = SpawnInstance();
        instance.position = position;
        instance.Play();
    }

    public override ISoundEffectInstance SpawnInstance() => new SampleEffectInstanceTimed(_configuration);
}
