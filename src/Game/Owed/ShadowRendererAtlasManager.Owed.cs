using System.Numerics;

namespace Korvanta.Match.Arena;

public sealed partial class ShadowRendererAtlasManager
{
    /// <summary>The side of the smallest atlas that has the area of all shadows.</summary>
    public int GetMinTextureAtlasSize() =>
        (int)BitOperations.RoundUpToPowerOf2(
            (uint)Math.Ceiling(Math.Sqrt(shadowTextureRendererList.Sum(static shadow => shadow.textureWidth * shadow.textureWidth))));
}
