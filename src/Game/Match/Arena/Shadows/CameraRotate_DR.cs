namespace Korvanta.Match.Arena;

/// <summary>For development: a turntable for a camera. A and D turn it, and it stays below one wrestler or between two.</summary>
public sealed class CameraRotate_DR : Component
{
    /// <summary>Its yaw, in degrees.</summary>
    public float Hit_A_or_D_to_Rotate_Camera;
    public float RotateIncrement = 45;
    public Node Player_1 = null!, Player_2 = null!;
    public bool Track_Position_Of_Player_1 = true, Track_Position_Of_Player_2 = true;

    protected override void EachFrame()
    {
        if (Input.IsPressed(Key.A)) Turn(RotateIncrement);
        if (Input.IsPressed(Key.D)) Turn(-RotateIncrement);
        if (LookAt_DR.Middle(Player_1, Track_Position_Of_Player_1, Player_2, Track_Position_Of_Player_2) is { } place)
            Node.Position = place with { Y = Node.Position.Y };
    }

    void Turn(float degrees)
    {
        var yaw = Hit_A_or_D_to_Rotate_Camera + degrees;
        Log.Info($"{yaw}");
        Node.Rotation = Quaternion.Turn(Vector3.Up, yaw);
        Hit_A_or_D_to_Rotate_Camera = yaw > 360 ? yaw - 360 : yaw < 0 ? yaw + 360 : yaw;
    }
}
