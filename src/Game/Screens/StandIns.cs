namespace Korvanta.Screens;

// Doors to what is still being built. A class goes when the real one is there.

public sealed partial class ScreenSuperstarSelect : ScreenNotOpenYet
{
    public enum eCharacterSelectState { INVALID, SINGLE_SUPERSTAR, BRAND_BATTLE, TAG_TEAM, STORY_ROSTER }

    public eCharacterSelectState CharacterSelectState { get; private set; }

    public void SetMode(eCharacterSelectState state, string? previousScreen, StorylineRoster? storyRoster, Action? storyRosterCallback, bool isPVP, bool isPVPRematch, bool isTowerBattle) { }
    public void SetModeAndMatchInfoForCampaign(eCharacterSelectState state, MatchInfo? matchinfo, string? campaignID) { }
}

public sealed class ScreenSuperstars : ScreenNotOpenYet
{
    public void SetCachedReturn(SuperstarFilter filter) { }
}

public sealed class DialogUserLevelUp : NotOpenYet
{
    public static Action? EventLevelUp { get; set; }

    public void Set(int NewLevel) => Answer = () => AppManager.Instance.UserData.UserProgressionData.FinishedLevelUp();
}

public sealed class DialogUserProgressionInfo : NotOpenYet
{
    public void Setup() { }
}

/// <summary>Which superstars a collection shows. The open one lets all pass.</summary>
public sealed class SuperstarFilter(EPlayerFaction brand = EPlayerFaction.DoesntMatter, EStyle style = EStyle.DoesntMatter, int stars = 0,
    EPlayerType gender = EPlayerType.DoesntMatter, SuperstarFilter.Lockstate lockstate = SuperstarFilter.Lockstate.Any)
{
    public enum Lockstate { Any, Locked, Unlocked }

    public int _Stars = stars;
    public EPlayerFaction _Brand = brand;
    public EStyle _Style = style;
    public EPlayerType _Gender = gender;
    public Lockstate _Lockstate = lockstate;
}

public sealed class ScreenSuperstarProfile : ScreenNotOpenYet
{
    public static Action? onTrainClicked { get; set; }
    public static Action<string>? setTrainingCurrency { get; set; }
    public static Action? OnFinishedGear { get; set; }
}
