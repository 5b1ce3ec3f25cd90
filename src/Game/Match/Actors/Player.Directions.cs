namespace Korvanta.Match.Actors;

// On which side of an actor something lies. What is nearer than a tenth of a metre lies in front.
public partial class Player
{
    public enum Direction { Front, Right, Back, Left }

    /// <summary>Seen from the way he will run then. The sides reach a little forward.</summary>
    public Direction GetRelativeDirectionOn(float playTime, Vector3 pos)
    {
        if (Way(PositionAtTime(playTime), pos) is not { } to) return Direction.Front;
        var ahead = MoveController.GetDirectionAtTime(playTime);
        var (front, side) = (Vector3.Dot(ahead, to), Vector3.Dot(RightOf(ahead), to));
        return Of(front, side * (front > 0 ? 1.4f : front < 0 ? 0.8f : 1));
    }

    public Direction GetRelativeDirectionLeftOrRightOn(float playTime, Vector3 pos) =>
        Way(PositionAtTime(playTime), pos) is { } to ? SideOf(MoveController.GetDirectionAtTime(playTime), to) : Direction.Front;

    public Direction GetRelativeDirectionFrontOrBackOn(float playTime, Vector3 pos) =>
        Way(PositionAtTime(playTime), pos) is not { } to || Vector3.Dot(CurrentFacing, to) > 0 ? Direction.Front : Direction.Back;

    /// <summary>Seen by one who goes from the first point to the second.</summary>
    public static Direction GetRelativeDirection(Vector3 p1, Vector3 p2, Vector3 target) =>
        Way(p2, target) is { } to && Way(p1, p2) is { } ahead ? Of(Vector3.Dot(ahead, to), Vector3.Dot(RightOf(ahead), to)) : Direction.Front;

    public static Direction GetRelativeDirectionLeftOrRight(Vector3 p1, Vector3 p2, Vector3 target) =>
        Way(p2, target) is { } to && Way(p1, p2) is { } ahead ? SideOf(ahead, to) : Direction.Front;

    static Vector3? Way(Vector3 from, Vector3 to) => Vector3.Dot(to - from, to - from) < 0.01f ? null : (to - from).Normalized;
    static Vector3 RightOf(Vector3 direction) => Vector3.Cross(Vector3.Up, direction);
    static Direction SideOf(Vector3 ahead, Vector3 to) => Vector3.Dot(RightOf(ahead), to) > 0 ? Direction.Right : Direction.Left;

    static Direction Of(float front, float side) =>
        Math.Abs(front) > Math.Abs(side) ? front > 0 ? Direction.Front : Direction.Back : side > 0 ? Direction.Right : Direction.Left;
}
