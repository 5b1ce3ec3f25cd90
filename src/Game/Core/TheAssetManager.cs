namespace Korvanta.Core;

/// <summary>Finds the templates of screens and dialogs by name: those of a registered bundle, and the layouts that ship with the game.</summary>
public static class TheAssetManager
{
    static readonly Dictionary<string, UIScreen> m_ScreenDict = [];
    static readonly Dictionary<string, string> m_FileMap = [];
    static readonly Dictionary<Bundle, string> m_Bundles = [];

    /// <summary>The same template each time; null when there is none.</summary>
    public static UIScreen? LoadScreen(string screen_name)
    {
        if (m_ScreenDict.TryGetValue(screen_name, out var known) && known != null) return known;
        if (!m_FileMap.TryGetValue(screen_name, out var path)) return Layout.Find<UIScreen>(screen_name);
        foreach (var bundle in m_Bundles.Keys)
        {
            var screen = bundle.Find<Node>(path)?.Get<UIScreen>();
            if (screen != null) return m_ScreenDict[screen_name] = screen;
        }
        return null;
    }

    /// <summary>Says where in its bundle a screen lies.</summary>
    public static void RegisterScreen(string screen_name, string file_path) => m_FileMap[screen_name] = file_path;

    /// <summary>Frees the template. The next use reads it again.</summary>
    public static void UnregisterScreen(string screen_name)
    {
        if (m_ScreenDict.Remove(screen_name, out var screen) && screen != null) screen.Node.DestroyNow();
    }

    public static bool HasAssetBundle(string name) => m_Bundles.ContainsValue(name);
    public static void RegisterAssetBundle(Bundle bundle, string name) => m_Bundles.TryAdd(bundle, name);
    public static void UnregisterAssetBundle(Bundle bundle) => m_Bundles.Remove(bundle);
}
