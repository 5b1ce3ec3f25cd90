namespace Korvanta.Economy.Awards;

/// <summary>The shelf for boosts, of which none is on sale here.</summary>
public sealed class StoreBoosts : StoreTab
{
    public const int MAX_PACKS_PER_CATEGORY = 3;

    public Node? _Boosts;
    public FanRewardsAlertContainer? _FanRewardsAlertContainer;
    public override void OnInit() => Refresh();

    public void Refresh()
    {
        _Boosts.RemoveAllChildCopies();
        AddFanRewardsItem(_Boosts, _FanRewardsAlertContainer);
    }
}
