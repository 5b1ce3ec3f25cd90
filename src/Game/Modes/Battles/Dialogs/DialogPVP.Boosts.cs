using static Korvanta.Tevlin.Localization;

namespace Korvanta.Modes.Battles.Dialogs;

// One boost makes the whole team stronger until the floor is over.
public sealed partial class DialogPVP
{
    public Node? _TowerBoostsTransform, _TowerBoostsChooseTransform;
    public Label? _TowerBoostedTitleText;
    public List<BoostOffer> _Boosts = [];

    public void SetupBoosts()
    {
        var boosts = App.Configuration.TowerBattleBoosts;
        var active = string.IsNullOrEmpty(Tower.CurrentBoostID) ? null : boosts.GetByID(Tower.CurrentBoostID);
        _TowerBoostsChooseTransform.SafeSetActive(active == null);
        _TowerBoostedTitleText.SafeSetActive(active != null);
        _TowerBoostedTitleText.SafeSetText(GetStringFormat("Team Boosted +{0}%", active?.PctImprovementProxy));
        for (var i = 0; i < _Boosts.Count; i++)
        {
            var offer = _Boosts[i];
            offer.Set(boosts.GetByID($"{i + 1}"), () => Buy(offer.Boost!), () => offer.Watch(static id => GameAnalytics.ReportTowerBattleBoostAwardedForCVA(id, null), () => Play(offer.Boost!)));
        }
    }

    void Buy(BrandBattleBoost boost)
    {
        var menus = GetTopMostScreenManager();
        GameActions.StoreActions.BuyTowerBoost(menus, boost, (_, status) =>
        {
            if (status == GameServer.ResponseStatus.NO_ERROR) Play(boost);
            else if (status == GameServer.ResponseStatus.INSUFFICIENT_FUNDS)
            {
                CloseSelf();
                IAPPopupsManager.ShowNotEnoughCurrencyDialogBrandBattle([boost.CurrencyType!], static () => { });
            }
        });
    }

    void Play(BrandBattleBoost boost) => Tower.SetCurrentBoostID(boost.ID!, () =>
    {
        if (this != null) SetupForTowerBattle();
    });
}
