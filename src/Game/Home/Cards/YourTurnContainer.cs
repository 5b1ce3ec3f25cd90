namespace Korvanta.Home.Cards;

/// <summary>Holds the place where a screen puts its cards.</summary>
public sealed partial class YourTurnContainer : Component
{
    public Node? _YourTurnTransform;
}
