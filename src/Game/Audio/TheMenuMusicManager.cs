namespace Korvanta.Audio;

/// <summary>The music behind the menus, for those who start and stop it.</summary>
public static partial class TheMenuMusicManager
{
    /// <param name="isManual">Ends a manual stop; without one nothing begins.</param>
    public static void StartMenuMusic(bool isManual) { }

    /// <param name="isManual">Stays silent until it is started by hand again.</param>
    public static void StopMenuMusic(bool isManual) { }
}
