namespace Korvanta.Kem.SoundManager.Internals;

/// <summary>Belongs to a scene; when that goes, what nobody plays any more goes too.</summary>
public sealed class AudioPoolDisposer : Component
{
    internal Action? Ending;

    protected override void Destroyed() => Ending?.Invoke();
}
