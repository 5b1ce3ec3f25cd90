namespace Korvanta.Match.Hud;

/// <summary>The space bar and Enter do what a tap anywhere would: they lead on from a dialog, stop the needle and kick out.</summary>
public sealed class MatchKeys : Component
{
    public IGHUDManager display = null!;

    protected override void Shown() => Input.Struck += Strike;
    protected override void Hidden() => Input.Struck -= Strike;

    void Strike(Key key)
    {
        if (key is not (Key.Space or Key.Enter) || Clock.Game.IsHeld || !UIBackButtonManager.IsAllowed()) return;
        if (display.Waiting is { } dialog) dialog.GoOn();
        else
        {
            GameplayManager.Instance?.Hit();
            TapMeter.Instance?.Tap();
        }
    }
}
