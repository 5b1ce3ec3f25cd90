namespace Korvanta.Superstars.Team;

/// <summary>The shards and tokens for improving. Nobody beside the roster can be improved today.</summary>
public sealed partial class TIImprove : TeamPlayer
{
    public ImprovementCurrencyCountItem? _CurrencyCountItem;
    public Node? _Content, _StaticContent;

    ImprovementCurrencyCountItem? _CurrencyItem;

    public override void OnInit() => PopulateList();

    public void PopulateList()
    {
        _Content.RemoveAllChildCopies();
        _StaticContent.RemoveAllChildCopies();
        _CurrencyItem = _StaticContent.AddChildFromTemplate(_CurrencyCountItem);
        RefreshList();
    }

    public void RefreshList()
    {
        if (_CurrencyItem != null) _CurrencyItem.Set(ShardInfoAction, false, GoToClubShop);
    }
    public void InfoAction(RosterPlayer rp) => ShowInfo(rp, _ => ShardInfoAction(), swapAction, PersonImproved, ShardInfoAction);
    public void PersonImproved() => PopulateList();
    public void OpenEvolutionTokenInfo() => GetTopMostScreenManager().OpenDialog<DialogEvolutionTokenInfo>(dialog => dialog.Set());
    public void swapAction(string playerID) => swapPlayer(playerID, PopulateList, InfoAction, lockPlayer, swapAction);

    /// <summary>Shards come from the tab beside this one.</summary>
    public void ShardInfoAction()
    {
        var tabs = new List<UITab>();
        Node.GetAbove<TeamImprove>()?.Node.GetAll(tabs);
        tabs.Find(tab => tab.Is(TIExchange.SCREEN_NAME))?.ForceToggleOn(true);
    }
}
