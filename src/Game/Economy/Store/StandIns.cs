namespace Korvanta.Economy.Store;

// Doors to what is still being built. A class goes when the real one is there.

public sealed class DialogUpsell : NotOpenYet
{
    public void Set(UpsellItem upsellItem, Action? callback) => Answer = callback;
}

/// <summary>Popups around buying and getting.</summary>
public static partial class IAPPopupsManager
{
    public static void ShowNotEnoughCurrencyDialogNew(string[] failedCurrencies, Action? getMoreCallback) => _UIScreenManager?.OpenDialog<DialogNotEnoughCurrency>(dialog => dialog.Set(failedCurrencies, getMoreCallback));
    public static void ShowNotEnoughCurrencyDialogStorylineFlow(string[] failedCurrencies, Action? closeCallback) => _UIScreenManager?.OpenDialog<DialogNotEnoughCurrency>(dialog => dialog.Set(failedCurrencies, closeCallback));
    public static void ShowNotEnoughCurrencyDialogBrandBattle(string[] failedCurrencies, Action? closeCallback) => _UIScreenManager?.OpenDialog<DialogNotEnoughCurrency>(dialog => dialog.Set(failedCurrencies, closeCallback));
    public static void ShowDialogGeneralRewardsAcquired(List<RewardData> rewardData) => _UIScreenManager?.OpenDialog<DialogRewardsEarned>(dialog => dialog.Set(rewardData, "", null, null, null));
    public static void ShowDialogGiftsAcquired(List<GameServer.Gift> gifts) { }
}

public sealed class DialogNotEnoughCurrency : NotOpenYet
{
    public void Set(string[] failedCurrencies) { }
    public void Set(string[] failedCurrencies, Action? getMoreCallback) { }
}

public sealed class DialogNotEnoughGoldBuyNow : NotOpenYet
{
    public void Setup(SecureInt cost) { }
}

public sealed class DialogDailyStore : ScreenNotOpenYet
{
    public static Action<string>? onTabClicked { get; set; }

    public void ForceTab(string? tabName) { }
}

public sealed class DialogBuyEnergyRefill : NotOpenYet
{
    public void Set(bool isNotEnough, Action? callback) { }
    public void SetStorylineEnergy(bool isNotEnough, Action? callback, int attemptedSpendAmount) { }
}
