namespace Korvanta.Match.Hud.Menu;

/// <summary>One modifier in its side's stack.</summary>
public sealed class StackableTraitObj : Component
{
    public Animator _TraitAnimator = null!;
    public Label _TitleText = null!;

    public void Setup(Modifier m, bool newModifier, PlayerData? playerData)
    {
        _TraitAnimator.Trigger(newModifier ? "Entry" : "Change");
        _TitleText.Text = m.NameFor(playerData);
    }
}
