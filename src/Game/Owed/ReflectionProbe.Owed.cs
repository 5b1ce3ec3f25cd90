namespace Korvanta.Match.Arena;

public sealed partial class ReflectionProbe
{
    public void RenderProbe()
    {
        var camera = Node.Add<Camera>();
        camera.ViewDegrees = 90;
        camera.Layers = ~(1 << Layers.Player);
        camera.Shadows = false;
        if (rendered == null) rendered = new(64, 64);
        Surroundings.Reflection = camera.Target = rendered;
        camera.Draw();
        camera.Remove();
    }
}
