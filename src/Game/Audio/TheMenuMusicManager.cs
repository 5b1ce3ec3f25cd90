namespace Korvanta.Audio;

/// <summary>The music behind the menus.</summary>
public static partial class TheMenuMusicManager
{
    public static void StartMenuMusic() { }
    public static void StopMenuMusic(bool fade) { }
}
