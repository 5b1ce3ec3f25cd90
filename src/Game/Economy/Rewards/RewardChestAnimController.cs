namespace Korvanta.Economy.Rewards;

/// <summary>Tells everybody what the chest is doing. Stands beside its animator, whose clips call it.</summary>
public sealed class RewardChestAnimController : Component
{
    public static event Action? OnRewardChestOpenDo, OnRewardChestCountDownDo;

    public void RewardChestOpen() => OnRewardChestOpenDo?.Invoke();
    public void RewardChestCountDown() => OnRewardChestCountDownDo?.Invoke();
    public void ChestLands() => App.GameSoundManager.PlayUIPopup();
    public void ChestShakes() => App.GameSoundManager.PlayUILock();
}
