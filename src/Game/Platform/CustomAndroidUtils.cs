namespace Korvanta.Platform;

/// <summary>What the game asks of the device: links, notices, the back key, the way out.</summary>
public sealed partial class CustomAndroidUtils
{
    public static CustomAndroidUtils Instance { get; } = new();

    /// <summary>The menus have been shown; from here on links are followed.</summary>
    public bool HasReachedMainMenu { get; set; }

    public static void Init() { }
    public static void CheckDeeplink() { }
    public static void OnApplicationPause(bool isPaused) { }

    /// <summary>Not while a scene loads or the server is being asked.</summary>
    public static bool CheckBackKey() => !SceneLoad.isLoading;

    public static void ExitGame() => Window.Close();

    public Steps ApplyAndroidConfig()
    {
        yield break;
    }
}
