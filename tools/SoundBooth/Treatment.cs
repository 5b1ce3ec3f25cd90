using Engine;
using Engine.Audio;
using Korvanta.Kem.SoundManager;
using Korvanta.Kem.SoundManager.Internals;

namespace Korvanta.SoundBooth;

/// <summary>How a sound is tried: any effect of the library, played as none is configured.</summary>
sealed record Treatment
{
    public float Pan { get; init; }

    /// <summary>Metres from the ears; none for a sound without a place.</summary>
    public float? Distance { get; init; }
    public float Pitch { get; init; } = 1;
    public float Fade { get; init; }

    /// <summary>As through a wall; the farther, the duller.</summary>
    public bool IsMuffled { get; init; }

    /// <summary>The others go down for it.</summary>
    public bool Ducks { get; init; }

    /// <summary>Disposing what comes back gives the sources back too.</summary>
    public Playing? Play(string id)
    {
        var known = new ResourceLoader().Load<SampleEffectConfiguration>($"Assets/Resources/Sounds/{id}.asset");
        if (known == null) return null;
        SampleEffectConfiguration effect = new()
        {
            name = "Booth " + id,
            clip = known.clip,
            type = known.type,
            loop = known.loop,
            concurrencySettings = new() { uniquePoolSize = 4 },
            pitch = new(Pitch),
            stereoPan = Pan,
            sound3DSettings = new() { spatialBlend = Distance == null ? 0 : 1, volumeRolloff = RolloffMode.Logarithmic, minDistance = 2 },
            timingSettings = new() { fadeInTime = Fade, fadeOutTime = Fade },
            filters = IsMuffled ? [new LowPassFilterConfiguration { freq = new() { valueCurve = "0:900, 30:250" } }] : [],
            duckingSettings = new() { duckingEffect = Ducks ? DuckingType.Sender : DuckingType.Enabled },
        };
        using var handle = effect.GetEffect((ISoundManagerInternal)SoundManager.Instance!);
        var instance = handle.SpawnInstance();
        instance.position = new(0, 0, Distance ?? 0);
        instance.Play();
        return new(effect, instance);
    }
}

sealed class Playing(SampleEffectConfiguration effect, ISoundEffectInstance instance) : IDisposable
{
    /// <summary>What the engine plays.</summary>
    public AudioSource Source { get; } = Scenes.Find(AudioSourcePool.TopLevelName)!.Find(effect.name, hidden: true)!.GetBelow<AudioSource>(hidden: true)!;

    public void Stop() => instance.Stop();

    public void Dispose()
    {
        instance.Dispose();
        effect.FreeUnusedResources();
        SoundManager.Instance!.UnloadUnusedAssets();
    }
}
