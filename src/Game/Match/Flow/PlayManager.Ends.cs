namespace Korvanta.Match.Flow;

// The ends that are no pin, and what follows every end.
public sealed partial class PlayManager
{
    /// <summary>The hold was too much: whoever attacks has won.</summary>
    public void OnTapOut(Wrestler player)
    {
        if (playState == EPlayState.PostPlay) return;
        activeGame.SetWinnerIsUser(isUserAttacking, false);
        Announcer?.AnnouncerSubmissionEndsMatch(activeGame.moveInProgressInfo?.moveID ?? "", Long);
        Sounds.PlayCrowdSurprisedAfterBriefDelay();
        if (isUserAttacking) Sounds.PlayCrowdBigCheerAfterBriefDelay();
        else Sounds.PlayCrowdBigBooAfterMediumDelay();
        RingBell();
        timeline.Reset();
        SetStateOn(timeMoveDone, EPlayState.PostPlay);
    }

    void OnDisqualification()
    {
        activeGame.SetWinnerIsUser(true, false);
        Announcer?.AnnouncerDQ(Long);
        Sounds.PlayCrowdSurprisedAfterBriefDelay();
        Sounds.PlayCrowdBigCheerAfterBriefDelay();
        RingBell();
        IGHUD.Instance?.ShowDisqualification();
        timeline.Reset();
        SetStateOn(timeMoveDone, EPlayState.PostPlay);
    }

    /// <summary>Comes twice: when the play is over, and when the scene takes notice.</summary>
    void EndPlay(EPlayState previous)
    {
        refCountDialog = null;
        Clock.Game.Scale = 1;
        var hasUserWon = activeGame.DidCurrentUserWin();
        if (!activeGame.bLowBlowShouldResultInDisqualification)
        {
            cameraManager.RequestCameraCut(gameSim.WinningSuperstarIsInASafeCelebrationZoneForCameraCut(activeGame) ? CameraManager.CAMERA_CUT_PINFALL_VICTORY : 4, User.Node, Opponent.Node);
            fieldingManager.SwitchToPostPlay(hasUserWon, activeGame.GetGameResultUpset(gameSim));
        }
        MoveMenu.Instance?.ForceHideEnergyBar();
        Flash();
        if (previous == EPlayState.PostPlay || Announcer == null) return;
        if (hasUserWon) Sounds.PlayCrowdWinCheerLongWithNoDelay();
        else Sounds.PlayCrowdLoseBooLongWithNoDelay();
        Announcer.AnnouncerPostMatch(hasUserWon, activeGame.Matchup, activeGame.IsThisATagTeamMatch(), hasUserWon && activeGame.bCPUDefendingTitle, !hasUserWon && activeGame.bHumanDefendingTitle,
            activeGame.TeamOf(hasUserWon).Players[0], MatchAudioManager.fAnnouncerMediumDelay);
    }

    static void RingBell() => IGHUDManager.Instance?.OpenDialog<DialogRefereeBellRing>(nameof(DialogRefereeBellRing), true, static dialog => dialog.Setup(null));
}
