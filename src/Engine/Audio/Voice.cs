using System.Runtime.CompilerServices;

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

    /// <summary>Keeps the samples in memory until it is over.</summary>
    readonly byte[] held = sound.Hold();
    Wish wish;
    double at, wait = delay * Mixer.Rate;
    float left, right, ease = Ease;
    bool isFresh = true, isTold, isLeaving;
    Filter low, high;

    public bool IsOver { get; private set; }
    public Sound Sound => sound;
    public float Speed => wish.Speed;

    /// <summary>It fades out, quickly if no time is given, and is over.</summary>
    public void Leave(float seconds)
    {
        isLeaving = true;
        if (seconds > 0) ease = Math.Min(Ease, 6f * Mixer.Piece / Mixer.Rate / seconds);
    }

    /// <param name="follows">Nobody mixes, so the game's time is the only one.</param>
    public void Tell(in Wish wish, bool follows)
    {
        (this.wish, isTold) = (wish, true);
        if (follows) (at, wait) = (wish.At * sound.Rate, wish.Delay * Mixer.Rate);
    }

    /// <summary>Adds the next piece to the mix; both hold left and right by turns.</summary>
    public void Mix(Span<float> into, Span<float> own)
    {
        if (!isTold && !isLeaving) return; // the device may draw before anybody has said how loud it is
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

    /// <summary>Pointers, because this loop is all that sound costs.</summary>
    unsafe void Play(Span<float> into, float nextLeft, float nextRight)
    {
        var (count, step, stride) = (sound.Frames, Step, sound.Channels);
        if (step <= 0 || count == 0) return;
        var gain = new Gain(left, right, nextLeft, nextRight, wish.Narrow, into.Length / 2);
        var second = stride - 1;
        fixed (short* samples = sound.In(held))
        fixed (float* start = into)
        {
            var to = start;
            var end = start + into.Length;
            while (to < end)
            {
                if (at >= count && !Wrap(count)) return;
                // As far as nothing reaches over the sound's end.
                var run = (int)Math.Min((end - to) / 2, Math.Ceiling((count - 1 - at) / step));
                if (step == 1 && at == Math.Floor(at))
                {
                    run = Math.Max(1, run);
                    var from = samples + (long)at * stride;
                    for (var i = 0; i < run; i++, to += 2, from += stride) gain.Add(from[0], from[second], to);
                    at += run;
                    continue;
                }
                var place = at;
                for (var i = 0; i < run; i++, to += 2, place += step)
                {
                    var whole = (int)place;
                    var from = samples + whole * stride;
                    var part = (float)(place - whole);
                    gain.Add(from[0] + (from[stride] - from[0]) * part, from[second] + (from[stride + second] - from[second]) * part, to);
                }
                // After the last sample comes the first again, or nothing.
                for (; to < end && place < count; to += 2, place += step)
                {
                    var from = samples + (count - 1) * stride;
                    var next = wish.Loops ? samples : from;
                    var part = (float)(place - (count - 1));
                    gain.Add(from[0] + (next[0] - from[0]) * part, from[second] + (next[second] - from[second]) * part, to);
                }
                at = place;
            }
        }
    }

    /// <summary>Moves both sides' volume in a straight line.</summary>
    struct Gain(float left, float right, float nextLeft, float nextRight, float narrow, int frames)
    {
        const float Unit = 1 / 32768f;

        readonly float growLeft = (nextLeft - left) * Unit / frames, growRight = (nextRight - right) * Unit / frames, shared = narrow / 2;
        float left = left * Unit, right = right * Unit;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public unsafe void Add(float a, float b, float* to)
        {
            var middle = (b - a) * shared;
            to[0] += (a + middle) * left;
            to[1] += (b - middle) * right;
            left += growLeft;
            right += growRight;
        }
    }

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
