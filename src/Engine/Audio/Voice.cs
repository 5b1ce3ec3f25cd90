namespace Engine.Audio;

/// <summary>One playing of a sound in the mix. The game says how it should sound; it gets there within a few milliseconds, so that nothing clicks.</summary>
sealed class Voice(Sound sound, double delay)
{
    /// <summary>How much of a change of volume each piece of the mix brings: four fifths of it are done in 11 ms.</summary>
    const float Ease = 0.33f;
    const float Silence = 1e-5f;

    /// <summary>How it should sound. A cutoff of 0 is no filter.</summary>
    public struct Wish
    {
        public float Left, Right, Narrow, Speed, Low, LowResonance, High, HighResonance;
        public bool Loops, Waits;

        /// <summary>Where the game believes it to be, in seconds.</summary>
        public double At, Delay;
    }

    Wish wish;
    double at, wait = delay * Mixer.Rate;
    float left, right, ease = Ease;
    bool isFresh = true, isLeaving;
    Filter low, high;

    public bool IsOver { get; private set; }

    /// <summary>It fades out, quickly if no time is given, and is over.</summary>
    public void Leave(float seconds)
    {
        isLeaving = true;
        if (seconds > 0) ease = Math.Min(Ease, 6f * Mixer.Piece / Mixer.Rate / seconds);
    }

    /// <param name="follows">Nobody mixes, so the game's time is the only one.</param>
    public void Tell(in Wish wish, bool follows)
    {
        this.wish = wish;
        if (follows) (at, wait) = (wish.At * sound.Rate, wish.Delay * Mixer.Rate);
    }

    /// <summary>Adds the next piece to the mix; both hold left and right by turns.</summary>
    public void Mix(Span<float> into, Span<float> own)
    {
        var frames = into.Length / 2;
        var skipped = 0;
        if (wait > 0)
        {
            if (isLeaving) IsOver = true;
            if (isLeaving || wish.Waits) return;
            wait -= skipped = (int)Math.Min(frames, Math.Ceiling(wait));
            if (skipped == frames) return;
        }
        var isQuiet = isLeaving || wish.Waits;
        var (goalLeft, goalRight) = isQuiet ? (0, 0) : (wish.Left, wish.Right);
        if (isFresh && !isQuiet) (left, right, isFresh) = (goalLeft, goalRight, false);
        var (nextLeft, nextRight) = (left + (goalLeft - left) * ease, right + (goalRight - right) * ease);
        if (Math.Max(Math.Max(left, right), Math.Max(nextLeft, nextRight)) < Silence)
        {
            (left, right) = (goalLeft, goalRight);
            if (isLeaving) IsOver = true;
            else if (!wish.Waits) Pass((frames - skipped) * Step);
            return;
        }
        var filters = wish.Low > 0 || wish.High > 0;
        if (filters) own.Clear();
        Play((filters ? own : into)[(skipped * 2)..], nextLeft, nextRight);
        (left, right) = (nextLeft, nextRight);
        if (!filters) return;
        if (wish.Low > 0) low.Run(own, wish.Low, wish.LowResonance, isHigh: false);
        if (wish.High > 0) high.Run(own, wish.High, wish.HighResonance, isHigh: true);
        for (var i = 0; i < own.Length; i++) into[i] += own[i];
    }

    double Step => (double)wish.Speed * sound.Rate / Mixer.Rate;

    void Play(Span<float> into, float nextLeft, float nextRight)
    {
        var samples = sound.Samples;
        var (count, step) = (sound.Frames, Step);
        if (step <= 0 || count == 0) return;
        const float unit = 1 / 32768f;
        var (l, r, other) = (left * unit, right * unit, wish.Narrow / 2);
        var (growLeft, growRight) = ((nextLeft * unit - l) / (into.Length / 2), (nextRight * unit - r) / (into.Length / 2));
        var isPlain = step == 1 && at == Math.Floor(at);
        for (var i = 0; i < into.Length; i += 2, at += step, l += growLeft, r += growRight)
        {
            if (at >= count && !Wrap(count)) return;
            var from = (int)at;
            float a, b;
            if (isPlain)
            {
                a = samples[from * sound.Channels];
                b = sound.Channels == 1 ? a : samples[from * 2 + 1];
            }
            else
            {
                var next = from + 1 < count ? from + 1 : wish.Loops ? 0 : from;
                var part = (float)(at - from);
                a = Between(samples, from * sound.Channels, next * sound.Channels, part);
                b = sound.Channels == 1 ? a : Between(samples, from * 2 + 1, next * 2 + 1, part);
            }
            var shared = (b - a) * other;
            into[i] += (a + shared) * l;
            into[i + 1] += (b - shared) * r;
        }
    }

    static float Between(ReadOnlySpan<short> samples, int from, int to, float part) => samples[from] + (samples[to] - samples[from]) * part;

    void Pass(double frames)
    {
        at += frames;
        if (at >= sound.Frames) Wrap(sound.Frames);
    }

    bool Wrap(int count)
    {
        if (wish.Loops && count > 0) at %= count;
        else IsOver = true;
        return !IsOver;
    }

    /// <summary>Two poles for each side, safe to move while it runs.</summary>
    struct Filter
    {
        float leftOne, leftTwo, rightOne, rightTwo;

        public void Run(Span<float> samples, float cutoff, float resonance, bool isHigh)
        {
            var g = MathF.Tan(MathF.PI * Math.Clamp(cutoff, 10, Mixer.Rate * 0.45f) / Mixer.Rate);
            var k = 1.414f / Math.Max(0.1f, resonance);
            var a = 1 / (1 + g * (g + k));
            var (low, band) = isHigh ? (-1f, -k) : (1f, 0f);
            var dry = isHigh ? 1f : 0f;
            for (var i = 0; i < samples.Length; i += 2)
            {
                samples[i] = Step(samples[i], ref leftOne, ref leftTwo, g, a, dry, low, band);
                samples[i + 1] = Step(samples[i + 1], ref rightOne, ref rightTwo, g, a, dry, low, band);
            }
        }

        static float Step(float x, ref float one, ref float two, float g, float a, float dry, float low, float band)
        {
            var rest = x - two;
            var v1 = a * (one + g * rest);
            var v2 = two + g * v1;
            one = 2 * v1 - one;
            two = 2 * v2 - two;
            return dry * x + band * v1 + low * v2;
        }
    }
}
