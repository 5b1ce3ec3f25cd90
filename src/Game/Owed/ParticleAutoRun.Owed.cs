namespace Korvanta.Match.Arena;

public sealed partial class ParticleAutoRun
{
    public Particles GetParticleSystem() => autoRunParticleSystem;
}
