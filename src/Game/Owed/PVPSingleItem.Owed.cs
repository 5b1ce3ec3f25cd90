namespace Korvanta.Modes.Battles.Dialogs;

public sealed partial class PVPSingleItem
{
    public void CreateHelpItem(FEHelpIndicatorItem? item)
    {
        _HelpLocation.RemoveAllChildCopies();
        _HelpLocation.AddChildFromTemplate(item);
    }
}
