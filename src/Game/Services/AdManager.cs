namespace Korvanta.Services;

/// <summary>Loads and shows adverts, by the place that they are shown in.</summary>
public sealed partial class AdManager
{
    public static AdManager Instance { get; } = new();

    /// <summary>Somebody signed in or out by e-mail: no rewarded videos until the game has started anew.</summary>
    public bool IsAccountSwitch { get; set; }

    /// <summary>The last video was watched to its reward.</summary>
    public bool _VideoCompleted { get; private set; }

    public void Init() { }

    public void LoadAd(string placement, Action<bool>? callback) { }
    public bool IsAdLoaded(string placement) => false;
    public void PlayAd(string placement, Action? action, Action? actionOnFail) => actionOnFail?.Invoke();

    public void LoadRewardedAd(string placement, Action<bool>? callback) { }
    public bool IsRewardedAdLoaded(string placement) => false;

    /// <summary>Calls nobody back when nothing is loaded: ask first.</summary>
    public void PlayRewardedAd(string placement, string reward, Action? action) { }

    public void OpenOfferwall() { }
}
