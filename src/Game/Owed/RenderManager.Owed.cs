namespace Korvanta.Match.Arena;

public sealed partial class RenderManager
{
    public void RestoreOriginalRenderOrder()
    {
        foreach (var (shape, order) in origRenderMats)
            if (shape != null) shape.OwnMaterial.Order = order;
    }
}
