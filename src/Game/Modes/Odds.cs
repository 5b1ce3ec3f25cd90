namespace Korvanta.Modes;

/// <summary>A chance as players read it.</summary>
static class Odds
{
    /// <summary>In the ring nothing is sure, and nobody is lost before the bell.</summary>
    /// <param name="isDrawn">The result is drawn by this very chance, without a match.</param>
    public static int Percent(float chance, bool isDrawn = false) =>
        isDrawn && chance is <= 0 or >= 1 ? (int)Math.Clamp(chance, 0, 1) * 100 : Math.Clamp((int)MathF.Round(chance * 100), 1, 99);
}
