namespace Korvanta.Economy.Rewards;

/// <summary>Tells everybody what the chest is doing. Stands beside its animator, whose clips call it.</summary>
public sealed class RewardChestAnimController : Component
{
    public static event Action? OnRewardChestOpenDo, OnRewardChestCountDownDo;

    public void RewardChestOpen() => OnRewardChestOpenDo?.Invoke();
    public void RewardChestCountDown() => OnRewardChestCountDownDo?.Invoke();
    public void ChestLands() => AppManager.Instance.GameSoundManager.PlayUIPopup();
    public void ChestShakes() => AppManager.Instance.GameSoundManager.PlayUILock();
}

/// <summary>On the states in which the next prize comes out of the chest.</summary>
public sealed class RewardChestNextStateMachine : StateHook
{
    public override void Entered(Animator animator) => animator.Node.GetAbove<DialogRewardAnimateScreen>()?.DisplayNextReward();
}

/// <summary>On the state in which a new superstar comes out of it.</summary>
public sealed class RewardChestPopUpStateMachine : StateHook
{
    public override void Entered(Animator animator) => animator.Node.GetAbove<DialogRewardAnimateScreen>()?.DisplayNextReward();
}
