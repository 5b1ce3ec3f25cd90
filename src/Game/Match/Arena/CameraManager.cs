namespace Korvanta.Match.Arena;

/// <summary>Holds the match's camera and cuts between its views.</summary>
public sealed partial class CameraManager : Component
{
    public static CameraManager? Instance { get; private set; }

    public Camera camera = null!;

    protected override void Created() => Instance = this;
}
