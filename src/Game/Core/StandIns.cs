namespace Korvanta.Core;

// Adverts, links and downloads around the menus, still being built.
public sealed partial class AppManager
{
    /// <summary>How often the menus were entered since the start.</summary>
    public int NumberOfLaunches { get; set; }

    public void PrefetchInterstitial(string placement) { }
    public void ShowInterstitial(string placement) { }
    public void RunBackgroundPlayerAssetBundleLoader() { }
    public void SetScreenManagerForDeeplinks(UIScreenManager? sm) { }
}
