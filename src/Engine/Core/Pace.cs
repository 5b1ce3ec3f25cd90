namespace Engine;

/// <summary>When the next picture begins, so that all stand equally long: for whole refreshes of the screen.</summary>
readonly record struct Pace(double Refresh, int Refreshes)
{
    /// <summary>A little early: where the screen sets the pace, showing the picture waits for it exactly.</summary>
    const double Early = 0.001;

    /// <param name="screenRate">Refreshes a second.</param>
    /// <param name="frameRate">Most pictures a second; 0 for as many as the screen shows.</param>
    public static Pace For(int screenRate, int frameRate) => new(1.0 / screenRate, frameRate > 0 ? Math.Max(1, screenRate / frameRate) : 1);

    /// <param name="began">When this frame began.</param>
    /// <param name="shown">When its picture had been handed to the screen: at a refresh, if the driver waits for one.</param>
    public double Next(double began, double shown) =>
        Math.Max(began + Refreshes * Refresh - Early, Refreshes > 1 ? shown + (Refreshes - 1) * Refresh : 0);
}
