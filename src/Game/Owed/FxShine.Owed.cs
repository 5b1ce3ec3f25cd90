namespace Korvanta.Ui.Effects;

/// <summary>A light that crosses something every few seconds.</summary>
public sealed class FxShine : Component
{
    const float InitialTrigger = 5, RepeatRate = 5;

    protected override void Created()
    {
        if (Node.Get<Animator>() != null) Every(RepeatRate, PlayShineAnim, InitialTrigger);
    }

    public void PlayShineAnim() => Node.Need<Animator>().Play("Shine_White");
}
