namespace Korvanta.Screens;

// Doors to what is still being built. A class goes when the real one is there.

public sealed partial class ScreenSuperstarSelect : ScreenNotOpenYet
{
    public enum eCharacterSelectState { INVALID, SINGLE_SUPERSTAR, BRAND_BATTLE, TAG_TEAM, STORY_ROSTER }

    public eCharacterSelectState CharacterSelectState { get; private set; }

    public void SetMode(eCharacterSelectState state, string? previousScreen, StorylineRoster? storyRoster, Action? storyRosterCallback, bool isPVP, bool isPVPRematch, bool isTowerBattle) { }
    public void SetModeAndMatchInfoForCampaign(eCharacterSelectState state, MatchInfo? matchinfo, string? campaignID) { }
}
