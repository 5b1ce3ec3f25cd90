namespace Korvanta.Economy.Rewards;

/// <summary>On the state in which a new superstar comes out of it.</summary>
public sealed class RewardChestPopUpStateMachine : StateHook
{
    public override void Entered(Animator animator) => animator.Node.GetAbove<DialogRewardAnimateScreen>()?.DisplayNextReward();
}
