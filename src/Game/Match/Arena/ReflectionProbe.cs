namespace Korvanta.Match.Arena;

/// <summary>Keeps a picture of the hall as it is seen from its node. Our figures take their sheen from the lights, so nothing mirrors it yet.</summary>
public sealed class ReflectionProbe : Component
{
    const int Size = 64;

    public Texture? customBakedTexture;

    RenderTarget? rendered;

    protected override void Destroyed() => rendered?.Destroy();

    public void RenderProbe()
    {
        var camera = Node.Add<Camera>();
        (camera.View, camera.Layers, camera.Shadows) = (90, ~(1 << Layers.Player), false);
        if (rendered == null) rendered = new(Size, Size);
        Surroundings.Reflection = camera.Target = rendered;
        camera.Draw();
        camera.Remove();
    }
}
