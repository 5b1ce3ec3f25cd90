namespace Korvanta.Challenges;

/// <summary>The tab of the club's event, which tells its screen that it was looked at.</summary>
public sealed class ClubEventTab : UITab
{
    public override void OnToggleAction()
    {
        base.OnToggleAction();
        if (_TabbedNavigation?.m_ParentScreen is MMCompete menu) menu.PrimePressed();
    }
}
