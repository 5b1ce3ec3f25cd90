namespace Korvanta.Economy.Rewards;

/// <summary>On the states in which the next prize comes out of the chest.</summary>
public sealed class RewardChestNextStateMachine : StateHook
{
    public override void Entered(Animator animator) => animator.Node.GetAbove<DialogRewardAnimateScreen>()?.DisplayNextReward();
}
