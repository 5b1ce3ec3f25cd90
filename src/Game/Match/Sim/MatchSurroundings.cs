namespace Korvanta.Match.Sim;

/// <summary>The big-move meter as the rules see it.</summary>
public interface IMeter
{
    /// <summary>The grade of the latest tap; None until there is one.</summary>
    EMeterTap GetMostRecentMeterTap();
    bool IsWaitingForTap();
    void OnTap();
}

/// <summary>The match clock.</summary>
public interface IPlayTimer
{
    float GetTime();
}

/// <summary>The health panels.</summary>
public interface IHealthDisplay
{
    void UpdateWrestlerHealth(GameWrestler gameWrestler);
}

/// <summary>A match that nobody watches: no taps, no time, no panels.</summary>
public sealed class Unwatched : IMeter, IPlayTimer
{
    public static readonly Unwatched Instance = new();

    public EMeterTap GetMostRecentMeterTap() => EMeterTap.None;
    public bool IsWaitingForTap() => false;
    public void OnTap() { }
    public float GetTime() => 0;
}
