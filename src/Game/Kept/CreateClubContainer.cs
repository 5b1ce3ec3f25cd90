using Korvanta.ClubFramework;

namespace Korvanta.Social;

public sealed partial class CreateClubContainer
{
    public void OnClickCreate() => manager.OpenDialog<DialogClubSettings>(dialog => dialog.Set(new Club(), true, DialogClubSettingsComplete));
}
