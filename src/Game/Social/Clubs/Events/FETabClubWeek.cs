namespace Korvanta.Social;

/// <summary>The tab of this week, or of the last.</summary>
public sealed class FETabClubWeek : UITab
{
    public int _WeekTab { get; set; }

    public override void OnToggleAction()
    {
        Node.GetAbove<ClubsEvents>()?.SetWeekTab(_WeekTab);
        App.GameSoundManager.PlayUITab();
    }
}
