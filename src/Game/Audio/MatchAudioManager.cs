namespace Korvanta.Audio;

/// <summary>What is heard of the superstars in a match, and who comments on it.</summary>
public sealed partial class MatchAudioManager : Component
{
    public enum SuperstarNameExcitement { Low, Med, High }

    readonly Dictionary<string, AssetRequest> loadedRequests = [];

    /// <summary>A request made elsewhere, by the superstar's id. The first one counts.</summary>
    public void AddRequest(AssetRequest request, string musicId) => loadedRequests.TryAdd(musicId, request);

    public void RemoveRequest(string musicId) => loadedRequests.Remove(musicId);

    /// <summary>Fetches entrance, catch phrases and chants. Calls back in any case.</summary>
    public Steps LoadWrestlerIntro(PlayerData data, Action? callback)
    {
        callback?.Invoke();
        yield break;
    }

    /// <summary>Ends with the music.</summary>
    public Steps PlayWrestlerIntro(PlayerData data)
    {
        yield break;
    }

    public void PlayWrestlerCatchPhrase1(PlayerData data) { }
    public void PlayWrestlerCatchPhrase2(PlayerData data) { }
    public void PlayWrestlerCrowdChant(PlayerData data) { }
    public void PlayWrestlerCrowdSpecial(PlayerData data) { }
    public void UnloadAudioFromMatch() { }
}
