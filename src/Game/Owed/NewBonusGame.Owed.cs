namespace Korvanta.Modes.Battles.Games;

/// <summary>A card that starts a bonus game.</summary>
public sealed class NewBonusGame : Component
{
    UIScreen parent = null!;

    public bool Set(UIScreen parent)
    {
        this.parent = parent;
        return true;
    }

    public void OnClickPlay(Button me)
    {
        me.SafeSetInteractable(false);
        StartGameUtils.StartBonusGame(parent, success => StartBonusGameCallback(me, success));
    }

    public void StartBonusGameCallback(Button me, bool success)
    {
        if (!success) me.SafeSetInteractable(true);
    }
}
