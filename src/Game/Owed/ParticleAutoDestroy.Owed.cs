namespace Korvanta.Match.Arena;

/// <summary>Ends its node when all particles on and below it are over.</summary>
public sealed class ParticleAutoDestroy : Component
{
    List<Particles> particleSystems = [];

    protected override void Created() => particleSystems = Node.All<Particles>();

    protected override void EachFrame()
    {
        if (!particleSystems.Exists(static particles => particles != null && particles.IsAlive)) Node.Destroy();
    }
}
