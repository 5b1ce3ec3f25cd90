namespace Korvanta.Match.Actors;

/// <summary>Where a hand or foot belongs on the partner, and how firmly: from 0 to 1.</summary>
/// <param name="Place">In the directions of the part, as on a middling body.</param>
/// <param name="Gap">How far from there it still is while it comes or goes, in the directions of its owner's path.</param>
/// <param name="IsMiddle">It is the limb's elbow or knee that belongs there.</param>
public readonly record struct Clasp(float Weight, BodyPart On, Vector3 Place, Vector3 Gap, bool IsMiddle = false)
{
    /// <summary>What touches, of the limb with this end.</summary>
    public BodyPart Tip(BodyPart end) => IsMiddle ? end - 1 : end;

    /// <summary>The place in the ring.</summary>
    public Vector3 At(Body partner) => partner.At(On) + partner[On] * partner.Physique.FromMiddling(On, Place);

    /// <summary>Where that is wanted now.</summary>
    public Vector3 Target(Body body, BodyPart end, Body partner) => Vector3.Lerp(body.At(Tip(end)), At(partner) + body.Path.Turn * Gap, Weight);
}
