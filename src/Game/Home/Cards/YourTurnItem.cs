namespace Korvanta.Home.Cards;

/// <summary>One activity that waits for the player. Each kind has its own layout, which leaves out the fields that it does not need.</summary>
public sealed partial class YourTurnItem : Component
{
    /// <summary>Told whether the helps' pointer stands on this card.</summary>
    public Action<bool>? _Callback, _InfoCallback;
    public Action? _ChatCallback, _NudgeCallback;

    // Stories
    public Label? _HeaderText, _ActNumberText, _ActTitleText, _ChapterNumberText, _ChapterTitleText;
    public Image? _CampaignIcon, _DailyIcon, _SpecialIcon;
    public Node? _TimerTransform;
    public Label? _StorylineTimerText;
    public Image? _ChaptersListImage;
    public Button? _GoButton;
    public Label? _BrandText, _ChampTitleText;

    // Offers, draft picks, superstars
    public Label? _TitleText, _DescriptionText, CtaText;
    public RewardItem? _PlayerRewardItem;
    public Image? _TrainCostImage;
    public Label? _TrainCostText, _StarTokenCount, _IncreasedAmtText, _TimerText;
    public Label? _DraftItemText;
    public Image? _DraftImage, _CurrencySprite;
    public Label? _CostText;

    // Events
    public Label? _EnergyCountText;
    public Slider? _EnergySlider;
    public Node? _MoreInTransform;
    public Label? _MoreInTimerText, _TextRank, _ClubTotal;
    public Node? _StreakTransform;
    public Label? _TextPoints, _TextWinStreak, _WinStreakExpiresText, _TextNextWinPoints;

    // Battles
    public Label? _MatchText, _OpponentText;
    public Node? _NudgeTransform, _ChatAlertTransform;
    public FEAlertItem? _AlertItem;

    // Club events. Cards of what the event is about stand inside its own card, without their frames.
    public Node? _EventTypeContainer, _RankPointsState, _SimpleTextState;
    public Label? _SimpleText;
    public Node? _MyPointsTransform, _DetailsTransform;
    public Label? _TextPointsTitle, _DatesText, _EventNameText, _PastDatesText, _PastEventNameText;
    public Image? _ImageToHideDuringClubevent1, _ImageToHideDuringClubevent2, _ImageToHideDuringClubevent3;
    public Node? _ObjectToHideDuringClubevent1, _ObjectToHideDuringClubevent2, _ObjectToHideDuringClubevent3;

    // Spending events
    public Node? _RewardParent;
    public RewardItem? _RewardItem;
    public Label? _TierText, _SpentText, _TierGoldText;
    public Slider? _Slider;
    public Node? _CollectParent, _TieredTimerParent, _Active, _Bonus, _EndingSoon, _Ended, _StartingSoon;

    public ImageLoader? _ImageLoader;
    public ImageLoaderHelper? _ImageLoaderHelper;
    public RewardData? _CostToEvolve;

    /// <summary>Left empty by the layout: a child of it means that the pointer stands on this card.</summary>
    public FEHelpLocatorItem? _HelpSpawnLocation;

    public List<RewardData>? DataToUse;

    /// <summary>The smallest date means that nothing counts down.</summary>
    public DateTime _EndDateTime;
    public bool _bShowSecondsInTimer;
    public UserHelpStep? _HelpStep;

    /// <summary>The club event's card that was set up last stands on the home screen.</summary>
    public static bool _FromHomeFlag { get; set; }

    public void OnClickAction()
    {
        if (_Callback == null) return;
        if (_HelpStep != null) HelpManagerLogic.DisplayDialogForStep(_HelpStep, "");
        HelpManagerLogic.ClearContinuedState();
        AppManager.Instance.GameSoundManager.PlayUISelect();
        _Callback(_HelpSpawnLocation != null && _HelpSpawnLocation.Node.Children.Count > 0);
    }

    public void OnClickChat()
    {
        if (_ChatCallback == null) return;
        _ChatAlertTransform.RemoveAllChildCopies();
        GameAnalytics.ReportChatButtonPressedInPvPBattle(true);
        AppManager.Instance.GameSoundManager.PlayUITab();
        _ChatCallback();
    }

    public void OnClickNudge()
    {
        if (_NudgeCallback == null) return;
        _NudgeCallback();
        AppManager.Instance.GameSoundManager.PlayUISelect();
    }

    public void OnClickInfo() => _InfoCallback?.Invoke(false);
}
