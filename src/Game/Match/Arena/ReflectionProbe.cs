namespace Korvanta.Match.Arena;

/// <summary>Keeps a picture of the hall as it is seen from its node. Our figures take their sheen from the lights, so nothing mirrors it yet.</summary>
public sealed partial class ReflectionProbe : Component
{
    const int Size = 64;

    public Texture? customBakedTexture;

    RenderTarget? rendered;

    protected override void Destroyed() => rendered?.Destroy();
}
