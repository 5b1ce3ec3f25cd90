namespace Korvanta.Match.Hud.Meters;

public sealed partial class TapMeter
{
    /// <summary>Another copy of an effect, at a place on the bar.</summary>
    public Box InstantiateEffect(Box effect, Vector2 position) => _Bands.Node.AddCopy(effect, copy => (copy.Offset, copy.Node.Active) = (position, true));

    public bool WasUsersLastFailTooEarly() => wasLastFailEarly;
    public bool WasUsersLastGoodTooEarly() => wasLastGoodEarly;
    public bool DidUserTapOnLastLateFail() => wasLastLateFailTapped;
}
