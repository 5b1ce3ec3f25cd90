namespace Korvanta.Audio;

public sealed partial class MatchAudioManager
{
    public void PlayWrestlerCatchPhrase1(PlayerData data) => Play(string.Format(CatchPhrase1Format, data.AudioID));
    public void PlayWrestlerCatchPhrase2(PlayerData data) => Play(string.Format(CatchPhrase2Format, data.AudioID));
}
