namespace Korvanta.Economy.Awards;

public sealed partial class MysteryBoxContainer
{
    public void OnMysteryBoxOpened(bool success)
    {
        if (success) ClickAction();
    }
}
