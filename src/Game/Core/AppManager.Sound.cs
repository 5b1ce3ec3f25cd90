namespace Korvanta.Core;

public sealed partial class AppManager
{
    /// <summary>The game's sounds; silent until the start-up has begun the sound library.</summary>
    public GameSoundManager GameSoundManager { get; private set; } = new();

    public MatchAudioManager MatchAudioManager { get; private set; } = null!;
}
