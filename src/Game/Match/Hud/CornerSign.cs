namespace Korvanta.Match.Hud;

/// <summary>A large sign in that corner of the picture in which nobody's head is.</summary>
public sealed class CornerSign : Sign
{
    /// <summary>From its sides.</summary>
    const float Rim = 40;

    /// <summary>Where its middle may be, from the middle of the screen: the better height first.</summary>
    public float Height { get; set; }
    public float OtherHeight { get; set; }

    /// <summary>Seconds of the match for which it is seen.</summary>
    public float Length { get; set; } = 1.25f;

    protected override Vector2 Room => box.Wanted;
    protected override float Seen => Length;

    protected override IEnumerable<(Vector2 Place, float Cost)> PlacesIn(Clearing ring)
    {
        var wide = Screen.Width / 2 - Rim - Room.X / 2;
        return [(new(-wide, Height), 0), (new(wide, Height), 0.3f), (new(-wide, OtherHeight), 2), (new(wide, OtherHeight), 2.3f)];
    }
}
