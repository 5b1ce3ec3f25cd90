namespace Korvanta.Modes.Battles.Games;

/// <summary>A card that starts a bonus game.</summary>
public sealed class NewBonusGame : Component
{
    UIScreen _Parent = null!;

    public bool Set(UIScreen parent)
    {
        _Parent = parent;
        return true;
    }

    public void OnClickPlay(Button me)
    {
        me.SafeSetInteractable(false);
        StartGameUtils.StartBonusGame(_Parent, success => StartBonusGameCallback(me, success));
    }

    public void StartBonusGameCallback(Button me, bool success)
    {
        if (!success) me.SafeSetInteractable(true);
    }
}
