namespace Korvanta.Match.Actors;

/// <summary>
/// Fits two bodies of any size together while they share a move: whoever is carried hangs in the carrier's arms, trunks stay out of each other,
/// hands lie where they hold and feet where they stood. Clips say who holds what; all places are measured in body heights.
/// </summary>
public sealed class Grapple : Component
{
    const float Give = 0.018f; // flesh yields a little

    static readonly List<Grapple> all = [];

    readonly Node?[] joints = new Node?[Names.Length];
    Animator? animator;

    // Thickness of the trunk in metres, from hips to head, and the height of the hips, by which clips are measured.
    public float Hips { get; set; } = 0.1f;
    public float Waist { get; set; } = 0.1f;
    public float Chest { get; set; } = 0.125f;
    public float Shoulders { get; set; } = 0.075f;
    public float Head { get; set; } = 0.09f;
    public float Height { get; set; } = 0.98f;

    // Written by clips. Part: 1 leads, 2 follows. A hold names the partner's joint by its place in Names, and the place in that joint's own directions.
    public float Part { get; set; }
    public float Carried { get; set; }
    public float CarriedX { get; set; }
    public float CarriedY { get; set; }
    public float CarriedZ { get; set; }
    public float Right { get; set; }
    public float RightJoint { get; set; }
    public float RightX { get; set; }
    public float RightY { get; set; }
    public float RightZ { get; set; }
    public float Left { get; set; }
    public float LeftJoint { get; set; }
    public float LeftX { get; set; }
    public float LeftY { get; set; }
    public float LeftZ { get; set; }

    /// <summary>Off: the clips as they are, to compare.</summary>
    public static bool IsOn { get; set; } = true;

    /// <summary>How far a hand fell short of its hold in the last frame.</summary>
    public float Missed { get; private set; }

    /// <summary>The joints that can be held, and those that hold.</summary>
    public static readonly string[] Names =
    [
        "zrw_ROOTSHJnt", "zrw_Spine_01SHJnt", "zrw_Spine_03SHJnt", "zrw_Neck_01SHJnt", "zrw_Neck_TopSHJnt",
        "zrw_R_Arm_ClavicleSHJnt", "zrw_R_Arm_ShoulderSHJnt", "zrw_R_Arm_ElbowSHJnt", "zrw_R_Arm_WristSHJnt",
        "zrw_R_Leg_HipSHJnt", "zrw_R_Leg_KneeSHJnt", "zrw_R_Leg_AnkleSHJnt",
        "zrw_L_Arm_ClavicleSHJnt", "zrw_L_Arm_ShoulderSHJnt", "zrw_L_Arm_ElbowSHJnt", "zrw_L_Arm_WristSHJnt",
        "zrw_L_Leg_HipSHJnt", "zrw_L_Leg_KneeSHJnt", "zrw_L_Leg_AnkleSHJnt",
    ];

    const int Root = 0, Spine = 1, Breast = 2, Skull = 4, RightArm = 6, RightLeg = 9, LeftArm = 13, LeftLeg = 16;

    protected override void Shown() => all.Add(this);
    protected override void Hidden() => all.Remove(this);

    protected override void LateFrame()
    {
        var partner = Part == 1 && IsOn ? Partner() : null;
        if (partner != null) Fit(partner);
    }

    /// <summary>Sets the two right as they are posed now.</summary>
    public void Fit(Grapple partner)
    {
        if (!Find() || !partner.Find()) return;
        Span<Vector3> feet = [Foot(RightLeg), Foot(LeftLeg), partner.Foot(RightLeg), partner.Foot(LeftLeg)];
        var (mine, his) = (Carry(partner), partner.Carry(this));
        PushOut(partner, ref mine, ref his);
        Stand(feet[..2], mine);
        partner.Stand(feet[2..], his);
        Hold(partner);
        partner.Hold(this);
    }

    Grapple? Partner()
    {
        foreach (var other in all)
            if (other != this && other.Part == 2 && other.Playing == Playing) return other;
        return null;
    }

    Clip? Playing
    {
        get
        {
            if (animator == null) animator = Node.Get<Animator>();
            return animator?.Leading;
        }
    }

    bool Find()
    {
        if (joints[0] != null) return true;
        for (var i = 0; i < joints.Length; i++) joints[i] = Node.Find(Names[i], hidden: true);
        return Array.TrueForAll(joints, static joint => joint != null);
    }

    Node Joint(int index) => joints[index]!;
    Vector3 Foot(int leg) => Joint(leg + 2).Position;

    /// <summary>The carried one hangs where the clip has it, measured by the carrier.</summary>
    Vector3 Carry(Grapple carrier)
    {
        if (Carried <= 0) return Vector3.Zero;
        var place = carrier.Node.Position + carrier.Node.Rotation * (new Vector3(CarriedX, CarriedY, CarriedZ) * carrier.Height);
        var shift = (place - Joint(Root).Position) * Carried;
        Joint(Root).Position += shift;
        return shift;
    }

    /// <summary>Moves two trunks apart, deepest overlap first. Whoever is carried gives way; otherwise the partner.</summary>
    void PushOut(Grapple partner, ref Vector3 mine, ref Vector3 his)
    {
        Span<Round> one = stackalloc Round[5], other = stackalloc Round[5];
        var yields = Math.Clamp(Carried, 0, 1);
        for (var pass = 0; pass < 6; pass++)
        {
            Trunk(one);
            partner.Trunk(other);
            var (depth, way) = Deepest(one, other);
            if (depth <= 0.002f) break;
            var (back, ahead) = (way * (-depth * yields), way * (depth * (1 - yields)));
            Joint(Root).Position += back;
            partner.Joint(Root).Position += ahead;
            (mine, his) = (mine + back, his + ahead);
        }
    }

    /// <summary>Feet that stood on the floor stay there when their owner is moved.</summary>
    void Stand(ReadOnlySpan<Vector3> places, Vector3 shift)
    {
        if (shift.Length <= 0.002f || Math.Abs(shift.Y) > 0.15f) return;
        for (var i = 0; i < 2; i++)
        {
            if (places[i].Y - Node.Position.Y > 0.2f * Height) continue;
            var leg = i == 0 ? RightLeg : LeftLeg;
            var foot = Joint(leg + 2);
            var turn = foot.Rotation;
            Limb.Reach(Joint(leg), Joint(leg + 1), foot, places[i]);
            foot.Rotation = turn;
        }
    }

    void Hold(Grapple partner)
    {
        Missed = 0;
        Hold(partner, RightArm, Right, RightJoint, new(RightX, RightY, RightZ));
        Hold(partner, LeftArm, Left, LeftJoint, new(LeftX, LeftY, LeftZ));
    }

    void Hold(Grapple partner, int arm, float weight, float joint, Vector3 place)
    {
        if (weight <= 0.01f || joint < 0 || joint >= Names.Length) return;
        var held = partner.Joint((int)joint);
        var missed = Limb.Reach(Joint(arm), Joint(arm + 1), Joint(arm + 2), held.Position + held.Rotation * (place * partner.Height), weight);
        Missed = Math.Max(Missed, missed * weight);
    }

    /// <summary>How deep the two trunks lie in each other now.</summary>
    public float Overlap(Grapple partner)
    {
        if (!Find() || !partner.Find()) return 0;
        Span<Round> one = stackalloc Round[5], two = stackalloc Round[5];
        Trunk(one);
        partner.Trunk(two);
        return Deepest(one, two).Depth;
    }

    readonly record struct Round(Vector3 A, Vector3 B, float Radius);

    void Trunk(Span<Round> into)
    {
        var (chest, head) = (Joint(Breast), Joint(Skull));
        var up = chest.Rotation * Vector3.Up * (0.1f * Height);
        var (skull, top) = (head.Position, head.Rotation * new Vector3(0, 0.095f, 0.012f) * Height);
        into[0] = new(Joint(RightLeg).Position, Joint(LeftLeg).Position, Hips);
        into[1] = new(Joint(Root).Position, chest.Position, Waist);
        into[2] = new(chest.Position, chest.Position + up, Chest);
        into[3] = new(Joint(RightArm).Position, Joint(LeftArm).Position, Shoulders);
        into[4] = new(skull + top * 0.7f, skull + top * 1.2f, Head);
    }

    static (float Depth, Vector3 Way) Deepest(ReadOnlySpan<Round> still, ReadOnlySpan<Round> moving)
    {
        var (depth, way) = (0f, Vector3.Zero);
        foreach (var a in still)
        foreach (var b in moving)
        {
            var apart = Apart(a, b);
            var gap = apart.Length;
            if (a.Radius + b.Radius - Give - gap is var deep && deep > depth) (depth, way) = (deep, gap > 1e-4f ? apart / gap : Vector3.Up);
        }
        return (depth, way);
    }

    /// <summary>From the nearest point of one core line to that of the other.</summary>
    static Vector3 Apart(Round one, Round two)
    {
        var (u, v, w) = (one.B - one.A, two.B - two.A, one.A - two.A);
        var (uu, uv, vv) = (Vector3.Dot(u, u), Vector3.Dot(u, v), Vector3.Dot(v, v));
        var (uw, vw) = (Vector3.Dot(u, w), Vector3.Dot(v, w));
        var det = uu * vv - uv * uv;
        var s = det > 1e-7f ? Math.Clamp((uv * vw - vv * uw) / det, 0, 1) : 0.5f;
        var t = Math.Clamp((uv * s + vw) / Math.Max(vv, 1e-7f), 0, 1);
        s = Math.Clamp((uv * t - uw) / Math.Max(uu, 1e-7f), 0, 1);
        return two.A + v * t - one.A - u * s;
    }
}
