namespace Korvanta.Match.Arena;

public sealed partial class ArenaSpotLight
{
    /// <summary>Moves a box's pivot and leaves the box where it is.</summary>
    public static void SetPivot(Box? rectTransform, Vector2 pivot)
    {
        if (rectTransform == null) return;
        rectTransform.Offset -= (rectTransform.Pivot - pivot) * new Vector2(rectTransform.Width, rectTransform.Height);
        rectTransform.Pivot = pivot;
    }
}
