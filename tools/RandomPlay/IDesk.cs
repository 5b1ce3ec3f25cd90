namespace Korvanta.RandomPlay;

/// <summary>Where the game runs, and what can be done to its window there.</summary>
interface IDesk
{
    /// <summary>Starts the game and returns when it has ended.</summary>
    void Run(Action ready);
    void End();
    void Resize(int width, int height);

    /// <summary>It comes back by itself.</summary>
    void Minimise(float seconds);
}
