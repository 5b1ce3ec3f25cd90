namespace Korvanta.Match.Arena;

/// <summary>The scene's set-ups by stage.</summary>
public sealed class CameraLocations : Component
{
    public List<Node> ZRW_VirtualCameras = [];
    public Node? StadiumPrewarm;
}
