namespace Korvanta.Ui.Effects;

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
