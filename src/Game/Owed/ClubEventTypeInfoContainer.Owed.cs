namespace Korvanta.Social;

public sealed partial class ClubEventTypeInfoContainer
{
    public void ClubEventInfoPressed()
    {
        if (parent != null && config != null) ShellManager.ShowClubHelpDialog(parent, config);
    }
}
