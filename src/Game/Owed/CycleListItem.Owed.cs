namespace Korvanta.Modes.Story.Events;

public sealed partial class CycleListItem
{
    public void onClickContinue() { }
}
