namespace Korvanta.Match.Arena;

/// <summary>For development: keeps its node looking at one wrestler, or between two.</summary>
public sealed class LookAt_DR : Component
{
    public Node Player1 = null!, Player2 = null!;
    public bool WatchPlayer1 = true, WatchPlayer2;

    protected override void EachFrame()
    {
        if (Middle(Player1, WatchPlayer1, Player2, WatchPlayer2) is { } place) Node.Rotation = Quaternion.Facing(place - Node.Position);
    }

    /// <summary>The middle between those nodes that count; null when neither does.</summary>
    internal static Vector3? Middle(Node first, bool countsFirst, Node second, bool countsSecond) =>
        countsFirst && countsSecond ? (first.Position + second.Position) / 2 : countsFirst ? first.Position : countsSecond ? second.Position : null;
}
