namespace Korvanta.Match.Hud.Meters;

/// <summary>The words above the meter: over its middle, or beside that where the head of somebody who lies there would be behind them.</summary>
public sealed class MeterWord : Sign
{
    /// <summary>From the meter's middle, and how bad that is: to lie on a chest is better.</summary>
    const float Aside = 250, OffMiddle = 8;

    protected override Vector2 Room => new(280, 84);

    /// <summary>The match comes to a stop meanwhile.</summary>
    protected override float Seen => 0.45f;

    protected override IEnumerable<(Vector2 Place, float Cost)> PlacesIn(Clearing ring)
    {
        var height = box.ToScreen(new(0, box.Height / 2)).Y - Screen.Height / 2;
        return [(new(0, height), 0), (new(-Aside, height), OffMiddle), (new(Aside, height), OffMiddle)];
    }

    protected override void MoveTo(Vector2 place) => box.Offset = box.Offset with { X = place.X };
}
