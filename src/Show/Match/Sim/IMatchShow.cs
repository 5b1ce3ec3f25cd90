namespace Korvanta.Match.Sim;

/// <summary>
/// What the rules ask of whoever shows the match: the player's taps, the match clock, and a few things to show.
/// A match that nobody watches does without.
/// </summary>
public interface IMatchShow
{
    /// <summary>Grade of the latest tap on the big-move meter; None until there is one.</summary>
    EMeterTap GetMostRecentMeterTap() => EMeterTap.None;

    bool IsWaitingForTap() => false;
    void OnTap() { }

    /// <summary>The match clock, in seconds.</summary>
    float GetTime() => 0;

    void UpdateWrestlerHealth(GameWrestler gameWrestler) { }
    void ShowTapNowText(string text) { }
    void HideTapNowText() { }
    void StopCameraFlashes() { }
    void PlayInGameTap() { }
    void PlayWrestlerCrowdChant(PlayerData playerData) { }
    void DoEndOfMatchCheatingChecks() { }

    /// <summary>A whip ends with the victim in the corner, by its animation for this size of attacker.</summary>
    bool EndsAtTurnbuckle(WrestleMoveInfo whip, EPlayerHeight height, bool succeeds) => false;

    /// <summary>Where a wrestler stands now, from the middle of the ring.</summary>
    (float X, float Z) PlaceInRing(GameWrestler gameWrestler) => (0, 0);
}

/// <summary>A match that is only worked out.</summary>
public sealed class Unwatched : IMatchShow
{
    public static readonly Unwatched Instance = new();
}
