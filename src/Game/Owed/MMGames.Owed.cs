namespace Korvanta.Modes.Battles.Games;

public sealed partial class MMGames
{
    public void DialogStartAGameCallback(Button me) => me.SafeSetInteractable(true);
}
