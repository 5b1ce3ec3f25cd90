using System.Numerics;
using Quaternion = Engine.Quaternion;
using Vector3 = Engine.Vector3;

namespace Korvanta.Core;

// Angles in degrees, triangles and lines. Up is y; the frame is left-handed.
public static partial class Utils
{
    const float DegreesOfRadian = 57.29578f;

    /// <summary>The angle between 0 and 360 if it lies on the arc from min up to max, else the nearer end of that arc.</summary>
    public static float ClampAngle(float angle, float angleMin, float angleMax)
    {
        if (Maths.Near(Wrap(angle - angleMin) + Wrap(angleMax - angle), Wrap(angleMax - angleMin))) return Wrap(angle);
        return Math.Abs(Between(angle, angleMin)) < Math.Abs(Between(angle, angleMax)) ? Wrap(angleMin) : Wrap(angleMax);
    }

    /// <summary>Turns on by so much, but not past the limit that lies that way.</summary>
    public static float AddAngle(float currentAngle, float deltaAngle, float minAngle, float maxAngle)
    {
        if (deltaAngle < 0)
        {
            var down = Between(currentAngle, minAngle);
            return deltaAngle < (down > 0 ? down - 360 : down) ? minAngle : currentAngle + deltaAngle;
        }
        var up = Between(currentAngle, maxAngle);
        return (up < 0 ? up + 360 : up) < deltaAngle ? maxAngle : currentAngle + deltaAngle;
    }

    /// <summary>Turns a view within its limits. What it was tilted to the side is lost.</summary>
    /// <param name="horizontalAngle">In radians, as the next one.</param>
    public static void ApplyClampedRotationAngles(ref Quaternion rotation, float horizontalAngle, float verticalAngle,
        float minHorizAngle, float minVertAngle, float maxHorizAngle, float maxVertAngle)
    {
        var forward = rotation * Vector3.Forward;
        var yaw = MathF.Atan2(forward.X, forward.Z) * DegreesOfRadian;
        var pitch = -MathF.Asin(Math.Clamp(forward.Y, -1, 1)) * DegreesOfRadian;
        pitch = Turned(pitch, verticalAngle, minVertAngle, maxVertAngle);
        yaw = Turned(yaw, horizontalAngle, minHorizAngle, maxHorizAngle);
        rotation = Quaternion.Angles(new(pitch, yaw, 0));

        static float Turned(float angle, float by, float min, float max) => AddAngle(ClampAngle(angle, min, max), by * DegreesOfRadian, min, max);
    }

    /// <summary>0 to the right, 90 ahead, negative behind.</summary>
    public static float GetHorizontalAngle(Vector3 direction)
    {
        var angle = Vector3.Angle(Vector3.Right, Flat(direction));
        return Vector3.Angle(Vector3.Forward, Flat(direction)) >= 90 ? -angle : angle;
    }

    /// <summary>Negative upwards.</summary>
    public static float GetVerticalAngle(Vector3 direction)
    {
        var angle = Vector3.Angle(Flat(direction), direction);
        return Vector3.Angle(Vector3.Up, direction) < 90 ? -angle : angle;
    }

    public static float GetHorizontalAngleBetweenVectors(Vector3 referenceDir, Vector3 dir)
    {
        var angle = Vector3.Angle(Flat(referenceDir), Flat(dir));
        return Vector3.Cross(Flat(referenceDir), dir).Y < 0 ? -angle : angle;
    }

    public static float GetHorizontalDistanceSqr(Vector3 posA, Vector3 posB) => Square(Flat(posA - posB));

    public static float CurveLength(Vector3[] points)
    {
        var length = 0f;
        for (var i = 1; i < points.Length; i++) length += (points[i] - points[i - 1]).Length;
        return length;
    }

    /// <summary>The parabola through v0 at 0, v1 at a half and v2 at 1.</summary>
    public static float Lagrange(float v0, float v1, float v2, float t)
    {
        var a = 2 * (t - 0.5f);
        return (t - 1) * a * v0 - 4 * t * (t - 1) * v1 + a * t * v2;
    }

    public static Vector3 Lagrange(Vector3 v0, Vector3 v1, Vector3 v2, float t) =>
        new(Lagrange(v0.X, v1.X, v2.X, t), Lagrange(v0.Y, v1.Y, v2.Y, t), Lagrange(v0.Z, v1.Z, v2.Z, t));

    public static bool IsPointsInLine(Vector3 a, Vector3 b, Vector3 c) => Maths.Near(Square(Vector3.Cross(b - a, c - a)), 0);
    public static float GetTriangleArea(Vector3 a, Vector3 b, Vector3 c) => Vector3.Cross(b - a, c - a).Length / 2;

    /// <summary>The middle of the circle through three points; nowhere when they stand in a line.</summary>
    public static Vector3 GetTriangleCircumcenter(Vector3 a, Vector3 b, Vector3 c)
    {
        var area = GetTriangleArea(a, b, c);
        var size = 8 * area * area;
        return a * (Square(c - b) * Vector3.Dot(a - b, a - c) / size)
            + b * (Square(c - a) * Vector3.Dot(b - a, b - c) / size)
            + c * (Square(b - a) * Vector3.Dot(c - a, c - b) / size);
    }

    /// <summary>Points beside its plane are outside.</summary>
    public static bool DoesTriangleContainsPoint(Vector3 a, Vector3 b, Vector3 c, Vector3 point) =>
        Maths.Near(GetTriangleArea(a, b, c), GetTriangleArea(a, b, point) + GetTriangleArea(a, c, point) + GetTriangleArea(b, c, point));

    /// <summary>Of a matrix that turns columns: its first row is M11, M12, M13.</summary>
    public static Quaternion MatrixToQuaternion(Matrix4x4 m)
    {
        return new(
            Signed(1 + m.M11 - m.M22 - m.M33, m.M32 - m.M23), Signed(1 - m.M11 + m.M22 - m.M33, m.M13 - m.M31),
            Signed(1 - m.M11 - m.M22 + m.M33, m.M21 - m.M12), Half(1 + m.M11 + m.M22 + m.M33));

        static float Half(float square) => MathF.Sqrt(Math.Max(0, square)) / 2;
        static float Signed(float square, float sign) => sign >= 0 ? Half(square) : -Half(square);
    }

    static Vector3 Flat(Vector3 v) => v with { Y = 0 };
    static float Square(Vector3 v) => Vector3.Dot(v, v);
    static float Wrap(float angle) => angle - 360 * MathF.Floor(angle / 360);

    /// <summary>The short way from one angle to the other, above -180 and up to 180.</summary>
    static float Between(float from, float to)
    {
        var way = Wrap(to - from);
        return way > 180 ? way - 360 : way;
    }
}
