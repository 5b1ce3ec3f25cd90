namespace Korvanta.Match.Actors;

/// <summary>Whoever is on his feet looks down at the one who flies, falls or lies, until he has seen enough.</summary>
public sealed class Gaze
{
    /// <summary>Seconds of looking, and how much of it is left afterwards.</summary>
    const float Enough = 1.7f, Glance = 0.5f;

    /// <summary>A second.</summary>
    const float Quickness = 5;

    /// <summary>Degrees to the side, down and up; and from where on it is too far behind him.</summary>
    const float Aside = 70, Down = 58, Up = 35, Behind = 130;

    float share, looked;

    /// <summary>How far somebody is from standing upright.</summary>
    public static float Fallen(Body body) => 1 - Maths.SmoothStep(((body[BodyPart.Chest] * Vector3.Up).Y - 0.2f) / 0.5f);

    /// <param name="seconds">Since the last pose.</param>
    public void Follow(Body body, Body? other, float seconds)
    {
        var (yaw, pitch) = other == null ? default : Way(body, other);
        var wanted = other == null ? 0 : Fallen(other) * (1 - Fallen(body)) * (1 - other.Borne(body))
            * Maths.SmoothStep((Behind - Math.Abs(yaw)) / 40);
        looked = other == null || Fallen(other) < 0.5f ? 0 : wanted < 0.5f ? looked : looked + Math.Min(seconds, Clock.LongestFrame);
        if (looked > Enough) wanted *= Glance;
        share += (wanted - share) * Math.Min(1, seconds * Quickness);
        if (share < 0.01f) return;

        (yaw, pitch) = (Math.Clamp(yaw, -Aside, Aside), Math.Clamp(pitch, -Up, Down));
        var goal = body[BodyPart.Chest] * (Quaternion.Turn(Vector3.Up, yaw) * Quaternion.Turn(Vector3.Right, pitch) * Vector3.Forward);
        var now = body[BodyPart.Head] * Vector3.Forward;
        goal = Vector3.Lerp(now, goal, share).Normalized;
        Turn(body, BodyPart.Neck, goal, 0.45f);
        Turn(body, BodyPart.Head, goal, 1);
    }

    /// <summary>Degrees to the right and down, seen from the chest.</summary>
    static (float Yaw, float Pitch) Way(Body body, Body other)
    {
        var target = Vector3.Lerp(other.At(BodyPart.Chest), other.At(BodyPart.Head), 0.5f);
        var way = body[BodyPart.Chest].Inverse * (target - body.At(BodyPart.Head)).Normalized;
        return (float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), float.RadiansToDegrees(-MathF.Asin(Math.Clamp(way.Y, -1, 1))));
    }

    static void Turn(Body body, BodyPart joint, Vector3 goal, float part)
    {
        var now = body[BodyPart.Head] * Vector3.Forward;
        var axis = Vector3.Cross(now, goal);
        if (axis.Length > 1e-4f) body.Turn(joint, Quaternion.Turn(axis, Vector3.Angle(now, goal) * part));
    }
}
