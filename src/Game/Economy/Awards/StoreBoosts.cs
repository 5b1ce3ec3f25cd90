namespace Korvanta.Economy.Awards;

/// <summary>Shows the boosts, none of which is on sale here.</summary>
public sealed class StoreBoosts : StoreTab
{
    public const int MAX_PACKS_PER_CATEGORY = 3;

    public Node? _Boosts, _Offers;
    public BoostSample? _Offer;
    public FanRewardsAlertContainer? _FanRewardsAlertContainer;
    public override void OnInit() => Refresh();

    public void Refresh()
    {
        _Boosts.RemoveAllChildCopies();
        AddFanRewardsItem(_Boosts, _FanRewardsAlertContainer);
        _Offers.RemoveAllChildCopies();
        foreach (var boost in App.Configuration.BrandBattleBoosts.Boosts.Where(static boost => boost.Active))
            _Offers.AddChildFromTemplate(_Offer, offer => offer.Set(boost));
    }
}
