namespace Korvanta.Modes.Battles.Games;

/// <summary>A card for a new game against a chosen opponent. Its button rests until whoever answers it says so.</summary>
public sealed class NewHeadToHeadGame : Component
{
    Button? _ClickedButton;

    public bool Set() => true;
    public void OnClickPlay(Button me) => (_ClickedButton = me).SafeSetInteractable(false);
    public void EnableMatchButton() => _ClickedButton.SafeSetInteractable(true);
}
