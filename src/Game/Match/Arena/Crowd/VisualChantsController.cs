namespace Korvanta.Match.Arena;

/// <summary>What the crowd calls for somebody: a placard that a fan holds up before the camera, thrust up at each shout.</summary>
public sealed class VisualChantsController : Component
{
    /// <summary>So many words are shouted.</summary>
    const int Shouts = 3;

    public Label _LocSignatureText = null!;
    public Animator _StateMachine = null!;

    /// <summary>Takes the place of a chant that is running.</summary>
    /// <param name="chant">Its words, with commas between them.</param>
    public void LaunchChant(string? chant, EVisualChantStyle style)
    {
        if (style == EVisualChantStyle.None || string.IsNullOrEmpty(chant)) return;
        _LocSignatureText.Text = string.Join(' ', chant.Split(',').Take(Shouts));
        Splash.Restart(Node);
        _StateMachine.Trigger("Open");
    }
}
