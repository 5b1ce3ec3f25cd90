namespace Korvanta.Match.Actors;

/// <summary>The match changes clips and places at once. Where no cut hides that, the body goes over from the pose in which it was last seen.</summary>
public sealed class Handover
{
    /// <summary>Seconds: the least it takes, and what each metre of the hips adds.</summary>
    const float Quickest = 0.2f, PerMetre = 0.3f;

    /// <summary>Metres a second that no path runs, and metres that nobody can be seen to dash.</summary>
    const float FastestPath = 9, Furthest = 1.5f;

    // Turns against their parents: as last seen, and from the new clip to that.
    readonly Quaternion[] seen = new Quaternion[Body.Parts], offsets = new Quaternion[Body.Parts];
    (Clip? Clip, Vector3 Path, Vector3 Hips)? last;
    Vector3 shift;
    float left, whole = 1;

    /// <summary>What comes next is seen as it is.</summary>
    public void Forget() => (last, left) = (null, 0);

    /// <param name="clip">The one that poses him now.</param>
    /// <param name="seconds">Since the last pose.</param>
    public void Ease(Body body, Clip? clip, float seconds)
    {
        if (last is var (before, path, hips) && (before != clip || (body.Path.Place - path).Length > 0.02f + FastestPath * seconds)) Begin(body, hips);
        left = Math.Max(0, left - seconds);
        var share = Maths.SmoothStep(left / whole);
        for (BodyPart part = 0; (int)part < Body.Parts; part++)
            seen[(int)part] = share > 0 ? Quaternion.Lerp(Quaternion.Identity, offsets[(int)part], share) * body.Local(part) : body.Local(part);
        if (share > 0) body.Pose(body.At(BodyPart.Hips) + shift * share, seen);
        for (var i = 0; i < body.Holds.Length; i++) body.Holds[i] = body.Holds[i] with { Weight = body.Holds[i].Weight * (1 - share) };
        last = (clip, body.Path.Place, body.At(BodyPart.Hips));
    }

    /// <summary>Arms go on from where their holds have put them, which may be far from where the clip had them.</summary>
    public void SeeArms(Body body)
    {
        foreach (var part in (ReadOnlySpan<BodyPart>)[BodyPart.ArmR, BodyPart.ForeR, BodyPart.ArmL, BodyPart.ForeL]) seen[(int)part] = body.Local(part);
    }

    void Begin(Body body, Vector3 hips)
    {
        shift = hips - body.At(BodyPart.Hips);
        whole = Quickest + PerMetre * shift.Length;
        left = shift.Length > Furthest ? 0 : whole;
        for (BodyPart part = 0; (int)part < Body.Parts; part++) offsets[(int)part] = seen[(int)part] * body.Local(part).Inverse;
    }
}
