namespace Korvanta.Match.Actors;

/// <summary>Arms and legs that hold nothing and bear nothing go round the partner, not through him.</summary>
public sealed class Berth
{
    const int Passes = 4;

    /// <summary>How quickly a limb comes back to where its clip has it, a second.</summary>
    const float Return = 9;

    /// <summary>Metres a second. What comes through him faster than that is not held up.</summary>
    const float Fastest = 2;

    /// <summary>The share of an upper arm or thigh that may touch him: nobody can take his shoulder away.</summary>
    const float Root = 0.4f;

    // How far each limb was kept aside in the last pose. Starting from there it stays on that side.
    readonly Vector3[] aside = new Vector3[Body.Ends.Length];

    public void Forget() => Array.Clear(aside);

    /// <param name="seconds">Since the last pose.</param>
    public void Keep(Body body, Body partner, float seconds)
    {
        var flesh = partner.Flesh(stackalloc Round[Body.Pieces]);
        for (var i = 0; i < aside.Length; i++)
        {
            var (end, free) = (Body.Ends[i], Freedom(body, i, partner));
            if (free <= 0)
            {
                aside[i] = Vector3.Zero;
                continue;
            }
            var (place, before) = (body.At(end), aside[i]);
            body.Reach(end, place + before * MathF.Exp(-Return * seconds));
            for (var pass = 0; pass < Passes; pass++)
            {
                var upper = body.Limb(end, 0);
                var (depth, way) = Round.Deepest(flesh, [upper with { A = Vector3.Lerp(upper.A, upper.B, Root) }, body.Limb(end, 1)]);
                if (depth < 0.002f) break;
                body.Reach(end, body.At(end) + way * depth);
            }
            var change = body.At(end) - place - before;
            aside[i] = before + change * Math.Min(1, Fastest * seconds / Math.Max(change.Length, 1e-4f));
            body.Reach(end, place + aside[i] * free);
        }
    }

    /// <summary>0 while it holds him, is held by him, or stands. Legs of who hangs on him lie as they were laid.</summary>
    static float Freedom(Body body, int limb, Body partner)
    {
        var end = Body.Ends[limb];
        var free = (1 - body.Holds[limb].Weight) * (1 - body.Seized(end, partner));
        return Body.IsFoot(end) ? free * (1 - Clinch.Bearing(body, end)) * (1 - Math.Min(body.Carried.Weight, 1)) : free;
    }
}
