namespace Korvanta.Ui.Tutorial;

/// <summary>The pointer that shows a newcomer where to tap next.</summary>
public sealed class FEHelpIndicatorItem : Component;

/// <summary>A place on a screen to which the pointer may come.</summary>
public sealed class FEHelpLocatorItem : Component;

/// <summary>What is offered to somebody who has never played.</summary>
public sealed class FirstTimeUserItem : Component
{
    public void OnClickTutorial(Button me)
    {
        me.SafeSetInteractable(false);
        StartGameUtils.StartTutorialGame();
    }

    public void OnClickWelcomePack(Button me) => me.SafeSetInteractable(false);
}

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
