namespace Korvanta.Match.Flow;

/// <summary>The match clock: game time since the last reset. It slows down and stops with the match.</summary>
public static class PlayTimer
{
    static double playStartTime;

    public static float GetTime() => (float)(Clock.Game.Now - playStartTime);
    public static void Reset() => playStartTime = Clock.Game.Now;
}
