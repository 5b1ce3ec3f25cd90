namespace Korvanta.Tutorial;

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
