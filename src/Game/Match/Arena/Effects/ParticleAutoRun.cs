namespace Korvanta.Match.Arena;

/// <summary>An effect that hides or ends its node when it is over; a hidden one can be played again.</summary>
public sealed partial class ParticleAutoRun : Component
{
    public enum ActionOnInactive { Disable, Destroy }

    public ActionOnInactive actionOnInactive;

    Particles autoRunParticleSystem = null!;

    protected override void Created() => autoRunParticleSystem = Node.Need<Particles>();

    protected override void EachFrame()
    {
        if (!autoRunParticleSystem.IsAlive) HandleOnInactive();
    }

    public void Play()
    {
        Node.Active = true;
        autoRunParticleSystem.Play();
    }

    public void Stop() => autoRunParticleSystem.Stop();
    public void Pause() => autoRunParticleSystem.Pause();

    public void HandleOnInactive()
    {
        if (actionOnInactive == ActionOnInactive.Destroy) Node.Destroy();
        else if (actionOnInactive == ActionOnInactive.Disable) Node.Active = false;
    }
}
