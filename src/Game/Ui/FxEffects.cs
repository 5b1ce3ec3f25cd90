namespace Korvanta.Ui;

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

/// <summary>Lets something glow in a colour that its animation knows.</summary>
public sealed class FxGlow : Component
{
    public enum eColors { White, Green, Red, Yellow, Blue }

    protected override void Created()
    {
        SetColor(eColors.White);
        Node.Get<Animator>()?.Play("Off_0");
    }

    public void SetColor(eColors color) => Node.Get<Animator>()?.Set("GlowInt", Enum.IsDefined(color) ? (int)color + 1 : 0);
}

/// <summary>A light that crosses something every few seconds.</summary>
public sealed class FxShine : Component
{
    const float INITIAL_TRIGGER = 5, REPEAT_RATE = 5;

    protected override void Created()
    {
        if (Node.Get<Animator>() != null) Every(REPEAT_RATE, PlayShineAnim, INITIAL_TRIGGER);
    }

    public void PlayShineAnim() => Node.Need<Animator>().Play("Shine_White");
}

/// <summary>Sets off an animation again and again.</summary>
public sealed class FxTrigger : Component
{
    public float InitialTime { get; set; } = 5;
    public float RepeatRate { get; set; } = 5;
    public string TriggerName { get; set; } = "";

    protected override void Created()
    {
        if (Node.Get<Animator>() != null) Every(RepeatRate, Trigger, InitialTime);
    }

    public void Trigger() => Node.Need<Animator>().Trigger(TriggerName);
}

/// <summary>Puts a copy of an effect where it stands.</summary>
public sealed class FxInstantiate : Component
{
    public Node? FxTemplate;

    protected override void Created()
    {
        if (FxTemplate == null) return;
        var effect = FxTemplate.Copy();
        effect.Parent = Node;
        (effect.LocalPosition, effect.LocalScale, effect.LocalRotation) = (Vector3.Zero, Vector3.One, Quaternion.Identity);
    }
}
