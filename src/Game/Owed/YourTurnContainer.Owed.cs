namespace Korvanta.Home.Cards;

/// <summary>Holds the place where a screen puts its cards.</summary>
public sealed class YourTurnContainer : Component
{
    public Node? _YourTurnTransform;

    public Node? GetYtTransform() => _YourTurnTransform;
}
