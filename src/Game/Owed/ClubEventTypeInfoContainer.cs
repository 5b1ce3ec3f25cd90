namespace Korvanta.Social;

public sealed partial class ClubEventTypeInfoContainer
{
    public void ClubEventInfoPressed()
    {
        if (_Parent != null && config != null) ShellManager.ShowClubHelpDialog(_Parent, config);
    }
}
