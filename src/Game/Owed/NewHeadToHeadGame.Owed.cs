namespace Korvanta.Modes.Battles.Games;

/// <summary>A card for a new game against a chosen opponent. Its button rests until whoever answers it says so.</summary>
public sealed class NewHeadToHeadGame : Component
{
    Button? clickedButton;

    public bool Set() => true;
    public void OnClickPlay(Button me) => (clickedButton = me).SafeSetInteractable(false);
    public void EnableMatchButton() => clickedButton.SafeSetInteractable(true);
}
