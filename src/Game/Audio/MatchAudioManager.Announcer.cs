using SoundEffectReference = Korvanta.Audio.GameSoundManager.SoundEffectReference;

namespace Korvanta.Audio;

/// <summary>The announcer: one line at a time, chosen by what has just happened.</summary>
public sealed partial class MatchAudioManager
{
    public static float fAnnouncerBriefDelay { get; } = 0.25f;
    public static float fAnnouncerMediumDelay { get; } = 0.5f;
    public static float fAnnouncerLongDelay { get; } = 1;
    public static float fAnnouncerReversePinfallDelay { get; } = 2.5f;

    public void PlayGenericAnnouncerAudio(SoundEffectReference effect, float fDelayBeforePlayingSound) { }
    public void PlayMoveSuccessOrFailureAnnouncerIfAppropriate(GameData? activeGame) { }
    public void AnnouncerPreMatchIntro(MatchType type, GameData gData, bool bTitleMatch, float fDelayBeforePlayingSound) { }
    public void AnnouncerMatchBegins(float fDelayBeforePlayingSound) { }
    public void AnnouncerStage2AWhipSuccess(bool bWhipToCorner, float fDelayBeforePlayingSound) { }
    public void AnnouncerStage2AWhipReversed(float fDelayBeforePlayingSound) { }
    public void AnnouncerStage3StartOfMove(GameData activeGame, string moveID, bool bUseRopes, float fDelayBeforePlayingSound) { }
    public void AnnouncerStage4StartOfMove(GameData activeGame, string moveID, bool bUseRopes, float fDelayBeforePlayingSound) { }
    public void AnnouncerTagTeamInterference(float fDelayBeforePlayingSound) { }
    public void AnnouncerBeginningOfPinfall(float fDelayBeforePlayingSound) { }
    public void AnnouncerPinfallReversal(float fDelayBeforePlayingSound) { }
    public void AnnouncerKickoutFromPinfall(float fDelayBeforePlayingSound) { }
    public void AnnouncerPin3CountComplete(float fDelayBeforePlayingSound) { }
    public void AnnouncerSubmissionEndsMatch(string strMoveID, float fDelayBeforePlayingSound) { }
    public void AnnouncerSubmissionHoldBroken(float fDelayBeforePlayingSound) { }
    public void AnnouncerDQ(float fDelayBeforePlayingSound) { }
    public void AnnouncerTagMade(float fDelayBeforePlayingSound) { }
    public void AnnouncerPostMatch(bool bUserWins, MatchType type, bool bIsTagTeam, bool bUserWonChampionship, bool bUserLostChampionship,
        GameWrestler wrestlerWinner, float fDelayBeforePlayingSound) { }
}
