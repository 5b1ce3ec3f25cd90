namespace Korvanta.Social;

/// <summary>The tab of one view of the rankings.</summary>
public sealed class FETabClubRewardMode : UITab
{
    public int _ModeTab { get; set; }

    public override void OnToggleAction()
    {
        Node.GetAbove<ClubRankingTabs>()?.OnClickTabButton(_ModeTab);
        App.GameSoundManager.PlayUITab();
    }
}
