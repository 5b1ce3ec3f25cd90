namespace Korvanta.Challenges;

/// <summary>A row of rewards: what it takes, what it brings, and whether it waits to be collected.</summary>
public sealed class RewardsSlot : Component
{
    const int FitWithoutScrolling = 4;

    public enum SetMode { LOCKED, UNLOCKED, COLLECTED, COLLECTABLE }

    public Label? _Title, _ClubPoints;
    public Node? _ClubParent, _TimerParent, _CollectText, _Locked, _CheckMark, _CollectParent, _RewardsParent;
    public ScrollView? _RewardSlider;
    public RewardItem? _RewardItem;

    Action<EventThreshold>? _CollectAction;
    EventThreshold? _Threshold;

    /// <param name="threshold">What the collect button stands for.</param>
    public void Set(EventThreshold? threshold, List<RewardData> rewards, string title, bool rank, bool club, SetMode mode, Action<EventThreshold>? CollectCallback)
    {
        (_CollectAction, _Threshold) = (CollectCallback, threshold);
        if (rewards.Count > FitWithoutScrolling && _RewardSlider != null) _RewardSlider.Horizontal = true;
        foreach (var reward in rewards) _RewardsParent.AddChildFromTemplate(_RewardItem, item => item.Setup(reward, null, "", false, null));
        _ClubParent.SafeSetActive(club);
        (club ? _ClubPoints : _Title).SafeSetText(title);
        _ClubPoints.SafeSetActive(club);
        _Title.SafeSetActive(!club);
        _TimerParent.SafeSetActive(false);
        _CollectText.SafeSetActive(false);
        _Locked.SafeSetActive(mode == SetMode.LOCKED);
        _CheckMark.SafeSetActive(mode == SetMode.COLLECTED);
        _CollectParent.SafeSetActive(mode == SetMode.COLLECTABLE);
        Node.Get<Box>()?.Set("you", mode == SetMode.COLLECTABLE);
    }

    public void OnClickCollect()
    {
        if (_Threshold != null) _CollectAction?.Invoke(_Threshold);
    }
}

/// <summary>Points on their way through several tiers.</summary>
public sealed class MeterItem : Component
{
    public Label? _Title, _ClubPoints;
    public MeterSectionContainer? _FirstMeter, _FollowingMeter;
    public Node? _MeterParent;
    bool _FirstSection;

    public void Set(string title)
    {
        _Title.SafeSetText(title);
        _FirstSection = true;
    }

    public void SetTotalPoints(int points) => _ClubPoints.SafeSetText(points.ToString("N0"));

    /// <param name="pctAmount">May be less than nothing, or more than all.</param>
    public void AddSegment(string name, long amount, float pctAmount)
    {
        _MeterParent.AddChildFromTemplate(_FirstSection ? _FirstMeter : _FollowingMeter, section => section.Set(name, amount, pctAmount));
        _FirstSection = false;
    }
}

public class MeterSectionContainer : Component
{
    public Label? _TextLabel, _TextAmount;
    public Slider? _Slider;

    public void Set(string tier_label, long tier_amount, float pct_amount)
    {
        _TextLabel.SafeSetText(tier_label);
        _TextAmount.SafeSetText(tier_amount.ToString("N0"));
        _Slider.SafeSetValue(Math.Clamp(pct_amount, 0, 1));
    }
}
