namespace Korvanta.Audio;

/// <summary>The music behind the menus, for those who start and stop it. Remembers what has been played from one visit to the next.</summary>
public static class TheMenuMusicManager
{
    internal static readonly string[] menuSongNames = ["menuMusic01", "menuMusic02", "menuMusic03", "menuMusic04"];

    /// <summary>Songs whose turn has not come yet.</summary>
    internal static List<string> availableSongs { get; } = [];

    /// <summary>Missing outside the menus.</summary>
    public static FEMusicManager? Instance { get; private set; }

    public static void Create(FEMusicManager me)
    {
        ResetAvailableSongs();
        Instance = me;
    }

    public static void ResetAvailableSongs()
    {
        if (availableSongs.Count == 0) availableSongs.AddRange(menuSongNames);
    }

    /// <param name="isManual">Ends a manual stop; the music then goes on by itself.</param>
    public static void StartMenuMusic(bool isManual)
    {
        if (Instance == null) return;
        ResetAvailableSongs();
        if (isManual) Instance.ManualPlay();
        else Instance.StartMusic();
    }

    /// <param name="isManual">It stays silent until somebody starts it by hand.</param>
    public static void StopMenuMusic(bool isManual)
    {
        if (Instance == null) return;
        if (isManual) Instance.ManualStop();
        else Instance.StopMenuMusic();
    }
}
