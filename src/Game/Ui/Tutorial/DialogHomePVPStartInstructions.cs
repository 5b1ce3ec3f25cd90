using Korvanta.GameServer;

namespace Korvanta.Ui.Tutorial;

/// <summary>Offers the first battle, and leads to the choice of its roster.</summary>
public sealed class DialogHomePVPStartInstructions : UIDialog_New
{
    bool isTowerMode;

    public void Setup() { }

    public void SetupForTowerMode() => isTowerMode = true;

    public void OnClickClose()
    {
        // This dialog is gone when the answers come.
        var manager = m_ScreenManager;
        CloseSelf();
        if (isTowerMode) StartTower(manager);
        else
            ChooseRoster(manager, isTower: false, () =>
            {
                var settings = AppManager.Instance.Configuration.MiscAppConfig;
                settings.TimeStartPvPCardItemLastClicked = TimeManager.Now();
                settings.HasUserClickedOnStartPvPYourTurnItem = true;
            });
    }

    static void StartTower(UIScreenManager manager)
    {
        var user = AppManager.Instance.UserData;
        var price = user.UserTowerBattleData.GetCostToStartTowerGame();
        if (!CanPay(price)) price = price?.BackupPriceObjectCurrency;
        if (price == null || !CanPay(price)) return;
        Persistence.Currency.SpendCurrency(user, price.Type!, price.Cost, ["UserTowerBattleData"], reply =>
        {
            if (reply.ResponseStatus == ResponseStatus.NO_ERROR)
                user.UserTowerBattleData.SetUpAndSaveANewUserTowerBattleGame(() => ChooseRoster(manager, isTower: true));
        });

        bool CanPay(PriceObjectCurrency? price) => price != null && user.IsEnoughCurrency(price.Type, price.Cost);
    }

    static void ChooseRoster(UIScreenManager manager, bool isTower, Action? opened = null) =>
        manager.OpenScreenWithCallback<ScreenSuperstarSelect>("ScreenSuperstarSelect", true, screen =>
        {
            opened?.Invoke();
            screen?.SetMode(ScreenSuperstarSelect.eCharacterSelectState.STORY_ROSTER, "ScreenHome", null, null, !isTower, false, isTower);
        }, false);
}
