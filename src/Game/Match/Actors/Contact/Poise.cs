namespace Korvanta.Match.Actors;

/// <summary>What one body carries from pose to pose: its feet stand, and its elbows and knees swing to their other side instead of flipping there.</summary>
public sealed class Poise
{
    /// <summary>Metres a second. Hips that are faster have been put elsewhere behind a cut.</summary>
    const float FastestHips = 16, FastestSwing = 3.5f;

    readonly Foothold[] feet = [new(BodyPart.FootR), new(BodyPart.FootL)];

    // Of each limb, from its root to its middle, in the directions of what it hangs on.
    readonly Vector3[] bends = new Vector3[Body.Ends.Length];
    Vector3? hips;

    public Handover Handover { get; } = new();

    /// <summary>After a cut nobody knows how he stood.</summary>
    public void Forget()
    {
        hips = null;
        Handover.Forget();
    }

    /// <param name="seconds">Since the last pose.</param>
    public void Keep(Body body, float seconds)
    {
        var isElsewhere = hips is not { } before || (body.At(BodyPart.Hips) - before).Length > 0.1f + FastestHips * seconds;
        hips = body.At(BodyPart.Hips);
        for (var side = 0; side < feet.Length; side++)
        {
            if (isElsewhere) feet[side].Forget();
            feet[side].Keep(body, seconds, feet[1 - side].IsStepping);
        }
        for (var i = 0; i < bends.Length; i++)
        {
            var (end, trunk) = (Body.Ends[i], body[Body.Parent(Body.Ends[i] - 2)]);
            var hurry = Body.IsFoot(end) ? 3 * Math.Max(0, body.Buckle(end, trunk * bends[i])) : 0; // no knee lingers on the wrong side
            if (body.Holds[i].IsMiddle) hurry += body.Holds[i].Weight * body.Holds[i].Weight; // nor is a blow held back
            if (!isElsewhere) body.Swing(end, trunk * bends[i], slack: FastestSwing * seconds + hurry);
            bends[i] = trunk.Inverse * (body.At(end - 1) - body.At(end - 2));
        }
        Handover.SeeArms(body);
    }
}
