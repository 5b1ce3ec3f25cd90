namespace Korvanta.Match.Arena;

public partial class ShadowProjectorLightSource
{
    public int GetShadowLODCount() => GetActiveShadowLODSettings().Length;
}
