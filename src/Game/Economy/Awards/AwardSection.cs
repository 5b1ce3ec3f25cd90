namespace Korvanta.Economy.Awards;

/// <summary>A stretch of the shelf: its header stands on the same node, its cards in a row below.</summary>
public sealed class AwardSection : Component
{
    public Node _Cards = null!;

    public static Node? CardsBelow(Component? header) => header != null ? header.Node.Need<AwardSection>()._Cards : null;
}
