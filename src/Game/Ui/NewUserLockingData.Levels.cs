namespace Korvanta.Ui;

public sealed partial class NewUserLockingData
{
    public bool ClubsUnlocked => Level >= (int)ClubsMinLevel;
}
