namespace Korvanta.Ui;

/// <summary>Ends what is animated as soon as this state is reached.</summary>
public sealed class UIASDestroyThis : StateHook
{
    public override void Entered(Animator animator) => animator.Node.Destroy();
}
