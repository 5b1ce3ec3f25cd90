namespace Korvanta.Core.Loading;

public static partial class TheAssetManager
{
    /// <summary>Says where in its bundle a screen lies.</summary>
    public static void RegisterScreen(string screen_name, string file_path) => paths[screen_name] = file_path;

    /// <summary>Frees the template. The next use reads it again.</summary>
    public static void UnregisterScreen(string screen_name)
    {
        if (screens.Remove(screen_name, out var screen) && screen != null) screen.Node.DestroyNow();
    }

    public static bool HasAssetBundle(string name) => bundles.ContainsValue(name);
    public static void RegisterAssetBundle(Bundle bundle, string name) => bundles.TryAdd(bundle, name);
    public static void UnregisterAssetBundle(Bundle bundle) => bundles.Remove(bundle);
}
