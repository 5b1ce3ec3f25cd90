namespace Korvanta.Match.Arena;

/// <summary>A wrestler's shadows in the arena: each light gets those of the kinds that it throws.</summary>
public sealed class ZivaverevShadowProjectorManager : ShadowProjectorControllerManager
{
    public override bool DoesLightSourceCastForShadowProjector(ShadowProjectorLightSource light, ShadowProjectorController projector) =>
        light is not ZivaverevShadowProjectorLightSource source || projector is not ZivaverevShadowProjector shadow
        || (source.castShadowsFor & shadow.shadowType) != 0;
}
