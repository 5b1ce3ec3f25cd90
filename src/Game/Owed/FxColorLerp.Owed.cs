namespace Korvanta.Ui.Effects;

/// <summary>Blends what it stands on from one colour to the other and back.</summary>
public sealed class FxColorLerp : Component
{
    public Color colorOne { get; set; } = Color.White;
    public Color colorTwo { get; set; } = new(0, 0, 0);

    /// <summary>Seconds for one way.</summary>
    public float duration { get; set; } = 0.5f;

    float progress;
    bool change;

    protected override void EachFrame()
    {
        Node.Get<Widget>().SafeSetColor(colorOne.Mix(colorTwo, progress));
        progress += (change ? -1 : 1) * Clock.Game.Delta / duration;
        if (progress >= 1) change = true;
        if (progress <= 0) change = false;
    }
}
