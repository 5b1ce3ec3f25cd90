namespace Korvanta.Tutorial;

/// <summary>Brings the helps to the menus: their pointer, and the manager on which their dialogs open.</summary>
public sealed class HelpManager : Component
{
    public FEHelpIndicatorItem? _HelpItem;
    UIScreenManager? _ScreenManager;

    protected override void Created() => HelpManagerLogic.SetIndicatorItem(_HelpItem);

    protected override void Started()
    {
        _ScreenManager = Node.Get<UIScreenManager>();
        HelpManagerLogic.ScreenManager = _ScreenManager;
        HelpManagerLogic.ClearContinuedState();
    }
}
