namespace Korvanta.Home.Cards;

public sealed partial class YourTurnContainer
{
    public Node? GetYtTransform() => _YourTurnTransform;
}
