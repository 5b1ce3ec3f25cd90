namespace Korvanta.Match.Arena;

public static partial class CameraExtensions
{
    /// <summary>What a camera without perspective sees: its middle and its size.</summary>
    public static (Vector3 Centre, Vector3 Size) OrthographicBounds(this Camera camera)
    {
        if (camera.ViewDegrees > 0)
        {
            ADebug.LogWarning($"The camera {camera.Node.Name} is not Orthographic!");
            return default;
        }
        var place = camera.Node.Position;
        var height = camera.Extent * 2;
        return (place with { Z = 0 }, new(height * Screen.Width / Screen.Height, height, 0));
    }
}
