namespace Korvanta.Social;

/// <summary>The tab of one day of the club's week.</summary>
public sealed class FETabClubDay : UITab
{
    public int _DayTab { get; set; }

    public override void OnToggleAction()
    {
        Node.GetAbove<ClubsEvents>()?.SetDayTab(_DayTab);
        App.GameSoundManager.PlayUITab();
    }
}
