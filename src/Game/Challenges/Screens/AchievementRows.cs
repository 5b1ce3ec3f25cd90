using static Korvanta.Tevlin.Localization;

namespace Korvanta.Challenges;

/// <summary>An entry of the list with the row that shows it.</summary>
public abstract class AchievementEntry<T> : ScrollRecyclerMultipleData where T : Component
{
    readonly T template;
    readonly Action<T> show;

    protected AchievementEntry(string type, T template, Action<T> show)
    {
        (this.template, this.show, Type) = (template, show, type);
        Size = template.Node.Need<Box>().Height;
    }

    public override Node? CreateItem(Node parent) => parent.AddCopy(template, show).Node;

    public override Node? OverwriteItem(Node item)
    {
        show(item.Need<T>());
        return item;
    }
}

public sealed class AchievementTitleData(AchievementsHeader row, string title) : AchievementEntry<AchievementsHeader>("AchievementTitle", row, shown => shown.Set(title));

public sealed class AchievementCollectAllData(AchievementCollectAll row, int howManyNotCollected, Action multipleCollectionAction)
    : AchievementEntry<AchievementCollectAll>("AchievementCollectAll", row, shown => shown.Set(howManyNotCollected, multipleCollectionAction));

public sealed class AchievementCompleteData(AchievementCompleteItem row, AchievementItem achievement) : AchievementEntry<AchievementCompleteItem>("AchievementComplete", row, shown => shown.Set(achievement));

public sealed class AchievementData(AchievementContainer row, AchievementItem achievement, Action<AchievementItem> singleCollectAction)
    : AchievementEntry<AchievementContainer>("AchievementData", row, shown => shown.Set(achievement, singleCollectAction));

public sealed class AchievementsHeader : Component
{
    public Label _TextName = null!;

    public void Set(string name) => _TextName.Text = name;
}

public sealed class AchievementCollectAll : Component
{
    public Label _TextLabel = null!;
    public FEHelpLocatorItem? _HelpItem;
    Action? _collectAction;

    public void Set(int count, Action collectAction)
    {
        _collectAction = collectAction;
        _TextLabel.Text = GetStringFormat("You have earned {0} achievements that you can collect now!", count);
        HelpManagerLogic.CheckForSupportLocationHelp(HelpManagerLogic.SupportHelpLocations.ACHIEVEMENTCOLLECTALL, _HelpItem);
    }

    public void CollectAction(Button? button)
    {
        if (button != null && !button.Interactable) return;
        button.SafeSetInteractable(false);
        _collectAction?.Invoke();
        AppManager.Instance.GameSoundManager.PlayUISelect();
    }
}

/// <summary>A goal reached for good.</summary>
public sealed class AchievementCompleteItem : Component
{
    public Label _TextTitle = null!;

    public void Set(AchievementItem? achievement) => _TextTitle.Text = achievement?.Name ?? "";
}

public sealed class AchievementContainer : Component
{
    public Label _TextRank = null!, _TextCounter = null!;
    public Stars _Stars = null!;
    public Slider _Meter = null!;
    public Node _AchievementItemCollectButton = null!, _RewardParent = null!;
    public RewardItem _RewardObject = null!;

    AchievementItem _achievement = null!;
    Action<AchievementItem>? _collectAction;

    static AppManager App => AppManager.Instance;

    public void Set(AchievementItem achievement, Action<AchievementItem> collectAction)
    {
        (_achievement, _collectAction) = (achievement, collectAction);
        var mine = App.UserData.UserAchievementData;
        var (unlocked, collected) = (mine.GetLevelUnlocked(achievement.ID), mine.GetLevelCollected(achievement.ID));
        var isWaiting = unlocked > collected;
        var next = collected + 1;
        int needed = achievement.TargetOf(next);

        _TextRank.Text = achievement.Name;
        _Stars.Have = (int)collected;
        _Stars.Earning = isWaiting;
        _AchievementItemCollectButton.Active = isWaiting;
        _Meter.SafeSetActive(!isWaiting);
        if (isWaiting) _TextCounter.Text = needed.ToString();
        else
        {
            Achievements.GetUpdatedLevelForUserAchievement(achievement, out int count);
            _TextCounter.Text = GetStringFormat("{0}/{1} Needed", count, needed);
            _Meter.Value = needed < 1 ? 0 : count / (float)needed;
        }
        Node.Get<Box>()?.Set("you", isWaiting);

        _RewardParent.RemoveAllChildCopies();
        foreach (var line in App.RewardBoxDataList.getByID(achievement.BoxOf(next))?.GetPossibleRewardsWithMinMaxInfo(null, null) ?? [])
            _RewardParent.AddCopy(_RewardObject, tile => tile.Setup(line.reward, null, "", false, null));
    }

    public void Collect(Button? button)
    {
        if (button != null && !button.Interactable) return;
        button.SafeSetInteractable(false);
        _AchievementItemCollectButton.Active = false;
        _collectAction?.Invoke(_achievement);
        App.GameSoundManager.PlayUISelect();
    }
}

public partial class AchievementItem
{
    internal string? BoxOf(EUserAchievementLevel level) => level switch
    {
        EUserAchievementLevel.Bronze => BronzeRewardBoxIDProxy,
        EUserAchievementLevel.Silver => SilverRewardBoxIDProxy,
        _ => GoldRewardBoxIDProxy,
    };

    internal int TargetOf(EUserAchievementLevel level) => level switch
    {
        EUserAchievementLevel.Bronze => Bronze,
        EUserAchievementLevel.Silver => Silver,
        _ => Gold,
    };
}
