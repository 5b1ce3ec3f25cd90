using Engine;
using Korvanta.Core;

namespace Game.Tests.Core;

public sealed class UtilsTests
{
    public static TheoryData<string, float, float> Angles => new()
    {
        { "wrapped into the arc", 10, Utils.ClampAngle(370, 10, 50) },
        { "past its end", 50, Utils.ClampAngle(60, 10, 50) },
        { "before its start", 10, Utils.ClampAngle(355, 10, 50) },
        { "over zero", 350, Utils.ClampAngle(-10, 300, 20) },
        { "stopped above", 50, Utils.AddAngle(40, 20, -30, 50) },
        { "free below", 20, Utils.AddAngle(40, -20, -30, 50) },
        { "stopped below", -30, Utils.AddAngle(40, -80, -30, 50) },
        { "ahead", 90, Utils.GetHorizontalAngle(Vector3.Forward) },
        { "left", -180, Utils.GetHorizontalAngle(Vector3.Right * -1) },
        { "upwards", -45, Utils.GetVerticalAngle(new(1, 1, 0)) },
        { "top of the parabola", 1, Utils.Lagrange(0, 1, 0, 0.5f) },
    };

    [Theory, MemberData(nameof(Angles))]
    public void Angles_and_curves(string what, float expected, float value) => Assert.True(Math.Abs(expected - value) < 0.001f, $"{what}: {value}");

    [Fact]
    public void A_matrix_and_a_limited_view_become_rotations()
    {
        // A quarter turn about y takes z to x.
        var quarter = Utils.MatrixToQuaternion(new(0, 0, 1, 0, 0, 1, 0, 0, -1, 0, 0, 0, 0, 0, 0, 1));
        Assert.Equal(Vector3.Right, quarter * Vector3.Forward);
        var view = Quaternion.Identity;
        Utils.ApplyClampedRotationAngles(ref view, MathF.PI, 0, -90, -20, 90, 20);
        Assert.Equal(Vector3.Right, view * Vector3.Forward);
    }

    [Fact]
    public void Triangles()
    {
        Vector3 a = Vector3.Zero, b = new(4, 0, 0), c = new(0, 0, 2);
        Assert.Equal(4, Utils.GetTriangleArea(a, b, c));
        Assert.Equal(new(2, 0, 1), Utils.GetTriangleCircumcenter(a, b, c));
        Assert.True(Utils.DoesTriangleContainsPoint(a, b, c, new(1, 0, 1)));
        Assert.False(Utils.DoesTriangleContainsPoint(a, b, c, new(1, 1, 1)));
    }
}
