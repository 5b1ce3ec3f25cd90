namespace Korvanta.Match.Flow;

// The match's display is still being built: here the menu chooses by itself, and the rest is shown plainly. A member goes when the real one is there.

/// <summary>Who meets whom.</summary>
public sealed class DialogWrestlerIntro : NotOpenYet
{
    public void Setup(GameData activeGame, Action? onDismiss)
    {
        Answer = onDismiss;
        AppManager.Instance.GameSoundManager.PlayUIMatchIntro();
    }

    public void OnDismiss() => OnClickOk();
}

/// <summary>Who has won.</summary>
public sealed class DialogMatchResults : NotOpenYet
{
    public void Setup(GameData activeGame, PlayManager playManager, Action? onDismiss)
    {
        Answer = onDismiss;
        var hasWon = activeGame.DidCurrentUserWin();
        SetTitle(hasWon ? "You Win" : "You Lose");
        if (hasWon) AppManager.Instance.GameSoundManager.PlayUIMatchWin();
        else AppManager.Instance.GameSoundManager.PlayUIMatchLose();
        GameActions.UserActions.RecordWinLoss(hasWon, activeGame.UserTeam.Players);
    }

    public void OnDismiss() => OnClickOk();
}

/// <summary>What the player may choose. For now luck chooses.</summary>
public sealed class MoveMenu : Component
{
    const float ThinkingTime = 0.6f;

    GameSim sim = null!;
    GameData game = null!;
    Action? OnSelectedCallback;
    List<MenuMoveInfo> moves = [];

    public static MoveMenu? Instance { get; private set; }

    /// <summary>The user's turn.</summary>
    public bool IsOpen { get; private set; }

    protected override void Created() => Instance = this;
    protected override void Destroyed() => Instance = null;

    public void Init(GameSim gameSim, GameData activeGame) => (sim, game) = (gameSim, activeGame);

    public void ShowMoveSelection(Action OnSelected)
    {
        OnSelectedCallback = OnSelected;
        if (game.bAttackerShouldGoForAutoPinNow || game.bAttackerFollowingCounterShouldGoForAutoPinNow)
        {
            sim.ReactToUserChoiceFromMoveChoiceMenu(game, moves.FirstOrDefault() ?? new(), false, true);
            Close();
        }
        else if (!game.attackStreak.bUser)
        {
            sim.ReactToMenuSayingToSetUpCPUAnswerAttack(game);
            Close();
        }
        else
        {
            moves = sim.GetMovesToShowInMoveChoiceMenu(game, out var canTag);
            IsOpen = true;
            After(ThinkingTime, () => OnButtonSelected(Autoplay.Choose(game, sim, canTag)));
        }
    }

    public void OnButtonSelected(string buttonName)
    {
        if (!IsOpen) return;
        game.iToughnessIndexForAllowingAUserBigAttackEarly = -1;
        var isDone = sim.ForceFinisherOrSubmissionMoveBecauseOpponentIsDone(game, false);
        if (buttonName == "Tag") sim.ReactToUserChoiceFromMoveChoiceMenu(game, null, true, false);
        else
        {
            game.menuChoiceUser = buttonName switch
            {
                "Move3" => game.Active(user: true).Data.PlayerData()!.Stage2IsCoolerThanStage3 ? MenuChoice.SignatureUsingStage2 : MenuChoice.Signature,
                "Move4" => MenuChoice.Finisher,
                "Pin" => MenuChoice.Submission,
                "Defense" => MenuChoice.BasicAttackMedium,
                "Counter" => MenuChoice.BasicAttackHeavy,
                _ => MenuChoice.BasicAttackLight,
            };
            game.menuChoiceCPU = buttonName == "Pin" || buttonName == "Move4" && isDone ? MenuChoice.BasicAttackLight : sim.CPU_ChooseOneMenuOnlyChoice(game);
            sim.ReactToChoicesFromOneMenuOnlyForBothUserAndCPU(game);
        }
        Close();
    }

    public void ForceHide() { }
    public void ForceHideEnergyBar() { }
    public void TurnOffAllActiveModifiers() { }
    public void TutorialDialogEnabledOrDisabledNeedsToAffectFlashingTapMessage(bool bEnabled) { }

    void Close()
    {
        IsOpen = false;
        var call = OnSelectedCallback;
        OnSelectedCallback = null;
        call?.Invoke();
    }
}

public sealed class TapTimingInfo
{
    public float tapTime { get; set; }
    public ETapType type { get; set; }
}

/// <summary>The meter of timed taps: how near each comes to its moment.</summary>
public sealed class TapMeter : Component
{
    public delegate void TapMeterAction();

    const float Perfect = 0.16f, Good = 0.32f, TooLate = 0.25f;

    List<TapTimingInfo> taps = [];
    Action<ETapQuality>? OnTapCallback;
    int next;

    public static event TapMeterAction? OnTapMeterEnabledDo, OnTapMeterDisabledDo;

    public static TapMeter? Instance { get; private set; }
    public bool IsMeterActive => OnTapCallback != null;

    /// <summary>When the next tap is due; null while there is none.</summary>
    public float? NextTapTime => IsMeterActive && next < taps.Count ? taps[next].tapTime : null;

    protected override void Created() => Instance = this;
    protected override void Destroyed() => Instance = null;

    public void ShowTapBar(ETapMeterType type, float fPerfectAreaMultiplier, float fGoodAreaMultiplier, List<TapTimingInfo> tapTimingList, float tapMeterTimeFromStartToEndOfPerfectTap,
        bool bShowOppositeMeterBarForASecToPreventSpoiler, bool bShowKickoutMeter, ETapQuality perfectOrFailOutcome, Action<ETapQuality> OnTap)
    {
        (taps, OnTapCallback, next) = (tapTimingList, OnTap, 0);
        IGHUD.Instance?.ShowTapNowText(Tevlin.Localization.GetString("Tap Quickly"));
        OnTapMeterEnabledDo?.Invoke();
    }

    public void CloseTapBar()
    {
        if (!IsMeterActive) return;
        OnTapCallback = null;
        IGHUD.Instance?.HideTapNowText();
        OnTapMeterDisabledDo?.Invoke();
    }

    public void PlayEffectOf(ETapQuality quality) { }

    public void OnInputEvent(EInputEvent input)
    {
        if (input != EInputEvent.PointerDown || NextTapTime is not { } due || due - PlayTimer.GetTime() > 2 * Good) return;
        var off = Math.Abs(PlayTimer.GetTime() - due);
        Grade(off < Perfect ? ETapQuality.Perfect : off < Good ? ETapQuality.Good : ETapQuality.OK);
    }

    protected override void EachFrame()
    {
        if (NextTapTime is { } due && PlayTimer.GetTime() > due + TooLate) Grade(ETapQuality.Fail);
    }

    void Grade(ETapQuality quality)
    {
        next++;
        OnTapCallback?.Invoke(quality);
    }
}

/// <summary>What stands over a match: for now names, health, the needle, and whatever there is to say.</summary>
public sealed class IGHUD : UIScreen
{
    public delegate void TapMeterAction();

    public Label? _TapNowText, _UserName, _OpponentName;
    public Slider? _UserHealth, _OpponentHealth, _NewTapMeter;
    public TouchArea? _Touch;
    public Button? _PauseButton;

    GameData? game;

    public static event TapMeterAction? OnTapMeterEnabledDo, OnTapMeterDisabledDo;

    public static IGHUD? Instance { get; private set; }
    public bool IsNewMeterActive { get; private set; }

    public override void OnInit()
    {
        Instance = this;
        if (_Touch == null) return;
        _Touch.Pressed += _ =>
        {
            GameplayManager.Instance?.Hit();
            TapMeter.Instance?.OnInputEvent(EInputEvent.PointerDown);
        };
    }

    public override void OnExit() => Instance = null;

    public override bool OnBackButtonPressed()
    {
        PauseAction();
        return true;
    }

    public void PauseAction()
    {
        if (GameplayManager.Instance != null && GameplayManager.Instance.AllowPause()) HUDController.ShowPauseDialog();
    }

    public void InitGame(GameSim gameSim, GameData activeGame)
    {
        game = activeGame;
        MoveMenu.Instance?.Init(gameSim, activeGame);
        Meter.Instance?.Init(gameSim, activeGame);
    }

    public void SetupAllWrestlers() => UpdateUIBecauseOfTag();

    public void UpdateUIBecauseOfTag()
    {
        if (game == null) return;
        _UserName.SafeSetText(game.Active(true).Data.PlayerData()?.Fullname);
        _OpponentName.SafeSetText(game.Active(false).Data.PlayerData()?.Fullname);
        UpdateWrestlerHealth(game.Active(true));
        UpdateWrestlerHealth(game.Active(false));
    }

    public void UpdateWrestlerHealth(GameWrestler gameWrestler)
    {
        if (gameWrestler == game?.Active(true)) _UserHealth.SafeSetValue(gameWrestler.GameHealth / 1000f);
        else if (gameWrestler == game?.Active(false)) _OpponentHealth.SafeSetValue(gameWrestler.GameHealth / 1000f);
    }

    public void DisplaySpritesNearHealthMeterAtTimeOfContactIfAppropriate()
    {
        if (game?.moveInProgressInfo is not { bHUDInfoTriggeredForThisMoveAlready: false } info) return;
        info.bHUDInfoTriggeredForThisMoveAlready = true;
        ShowMoveInformationText($"-{info.iVisualDamageToShowFromMove}", false);
    }

    public void ShowMoveInformationText(string text, bool bShortDuration)
    {
        ShowTapNowText(text);
        Cancel(HideTapNowText);
        After(bShortDuration ? 0.5f : 1.25f, HideTapNowText);
    }

    public void ShowTapNowText(string message)
    {
        _TapNowText.SafeSetText(message);
        _TapNowText.SafeSetActive(true);
    }

    public void HideTapNowText() => _TapNowText.SafeSetActive(false);
    public void ForceHideControlChangeText() { }
    public void ShowMissUI() => ShowMoveInformationText(Tevlin.Localization.GetString("Block!"), false);
    public void ShowMiracleKickout() => ShowMoveInformationText(Tevlin.Localization.GetString("Miracle Kickout!"), false);
    public void ShowResurrection() => ShowMoveInformationText(Tevlin.Localization.GetString("Resurrection!"), false);
    public void ShowLowBlow() => ShowMoveInformationText(Tevlin.Localization.GetString("Intentional Low Blow!"), false);
    public void ShowDisqualification() => ShowMoveInformationText(Tevlin.Localization.GetString("Disqualification!"), false);
    public void ShowPinfallReversal() => ShowMoveInformationText(Tevlin.Localization.GetString("Tricky Switch!"), false);
    public void ShowInterferenceUIStart(PlayerData partner) { }
    public void ShowInterferenceUISuccessOrFail(bool IsSuccessful) { }
    public void ShowPauseButton(bool show) => _PauseButton.SafeSetActive(show);
    public void ShowExitButton(bool show) { }
    public void HandleEndOfMatch(bool userWonMatch) { }

    public void ShowNewTapMeter(bool helpNeeded, Color colorExtraInfo, string? strExtraInfoText)
    {
        _NewTapMeter.SafeSetActive(true);
        ShowTapNowText(Tevlin.Localization.GetString("Time Your Tap"));
        IsNewMeterActive = true;
        OnTapMeterEnabledDo?.Invoke();
    }

    public void HideNewTapMeter(bool fadeOut, float fadeTime)
    {
        IsNewMeterActive = false;
        OnTapMeterDisabledDo?.Invoke();
        _NewTapMeter.SafeSetActive(false);
        HideTapNowText();
    }

    public void SetNewTapMeterValue(float value) => _NewTapMeter.SafeSetValue(value);
    public void DisplayAndSetNewTapResultText(string toShow, Color textColor) => ShowTapNowText(toShow);
}
