namespace Engine.Audio;

/// <summary>Hears each sound by itself before all are joined, until it is disposed. For meters; keeps step as a recording does.</summary>
public sealed class Dissection : IDisposable
{
    readonly Action<float[]> end;

    /// <param name="hear">Gets every sound that plays, piece by piece, left and right by turns.</param>
    /// <param name="turn">After the last sound of a piece.</param>
    public Dissection(Action<Part> hear, Action turn)
    {
        end = _ => turn();
        Mixer.Apart = (voice, samples) => hear(new(voice, voice.Sound.Name, voice.Speed, samples));
        Mixer.Heard += end;
    }

    public void Dispose()
    {
        Mixer.Apart = null;
        Mixer.Heard -= end;
    }

    /// <summary>One piece of one playing of a sound.</summary>
    /// <param name="Playing">The same object from its start to its end.</param>
    public readonly record struct Part(object Playing, string Name, float Speed, float[] Samples);
}
