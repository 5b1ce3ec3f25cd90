namespace Engine.Motion;

/// <summary>Three joints in a row: shoulder, elbow and wrist, or hip, knee and ankle.</summary>
public static class Limb
{
    /// <summary>Brings the last joint to a place, bending the middle one the way it is bent now.
    /// Out of reach it stretches towards it. Says how much is missing.</summary>
    public static float Reach(Node upper, Node middle, Node end, Vector3 target, float weight = 1)
    {
        var (from, bend, tip) = (upper.Position, middle.Position, end.Position);
        target = Vector3.Lerp(tip, target, weight);
        var (first, second) = ((bend - from).Length, (tip - bend).Length);
        var away = (target - from).Length;
        var distance = Math.Clamp(away, Math.Abs(first - second) + 0.02f, (first + second) * 0.998f);
        if (first < 1e-4f || second < 1e-4f || away < 1e-4f) return 0;
        var axis = Vector3.Cross(from - bend, tip - bend).Normalized;
        if (axis == Vector3.Zero) axis = middle.Rotation * Vector3.Right;
        var now = Vector3.Angle(from - bend, tip - bend);
        var wanted = MathF.Acos(Math.Clamp((first * first + second * second - distance * distance) / (2 * first * second), -1, 1)) * 180 / MathF.PI;
        var turn = Quaternion.Turn(axis, wanted - now);
        middle.Rotation = turn * middle.Rotation;
        upper.Rotation = Arc(bend + turn * (tip - bend) - from, target - from) * upper.Rotation;
        return Math.Max(0, away - distance);
    }

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion Arc(Vector3 from, Vector3 to)
    {
        var axis = Vector3.Cross(from, to).Normalized;
        return axis == Vector3.Zero ? Quaternion.Identity : Quaternion.Turn(axis, Vector3.Angle(from, to));
    }
}
