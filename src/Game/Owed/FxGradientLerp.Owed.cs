namespace Korvanta.Ui.Effects;

/// <summary>Runs what it stands on through several colours and back.</summary>
public sealed class FxGradientLerp : Component
{
    /// <summary>Colours at equal distances, as "Fen|QXL|Vexmoor".</summary>
    public List<string> colorGradient { get; set; } = [];
    public float duration { get; set; } = 0.5f;

    protected override void EachFrame()
    {
        if (colorGradient.Count == 0) return;
        var there = (float)(Clock.Game.Now / duration % 2);
        var at = (there > 1 ? 2 - there : there) * (colorGradient.Count - 1);
        var from = Math.Min((int)at, colorGradient.Count - 1);
        var to = Math.Min(from + 1, colorGradient.Count - 1);
        Node.Get<Widget>().SafeSetColor(Color.Parse(colorGradient[from]).Mix(Color.Parse(colorGradient[to]), at - from));
    }
}
