namespace Korvanta.Home.Cards;

/// <summary>A superstar who could train. No screen has it today.</summary>
public sealed class ImproveCard : SuperstarLink
{
    public Image? _TrainCostImage;
    public Label? _TrainCostText, _StarTokenCount, _IncreasedAmtText;
    public RewardData? _CostToEvolve;
    public List<RewardData>? DataToUse;

    public void SetupImproveItem(Action<bool>? callback, RosterPlayer player)
    {
        DataToUse = App.Configuration.StarCosts.GetAllCostsNeededToUpgradeToNextStar(player);
        RefreshImproveItem(player);
        _Callback = callback;
    }

    /// <summary>What the next shard costs and brings, and how far the next star is.</summary>
    public void RefreshImproveItem(RosterPlayer player)
    {
        ShowSuperstar(player);
        if (player.PlayerData() is not { } star) return;
        var costs = App.ShardCosts.GetAllCostsForShard(star.RarityProxy, player.PurchaseShardCount);
        if (costs?.Find(cost => ECurrencyType.IsEXPCurrency(cost.IDProxy)) is { } training)
        {
            _TrainCostImage.SafeSetImage(ECurrencyType.GetCurrencyImageNameByType(training.IDProxy));
            _TrainCostText.ShowAmount(training.Count);
        }

        string shards = star.getWrestlerCurrencyId();
        int owned = User.GetSecureCurrency(shards);
        _CostToEvolve = DataToUse?.Find(cost => (string?)cost.CurrencyType() == shards);
        if (_CostToEvolve != null) _StarTokenCount.SafeSetText($"{owned}/{(int)_CostToEvolve.Count}");

        var trained = new RosterPlayer(player.IDProxy, 1, EChampionship.None);
        trained.CreateTempFromExistingRosterPlayer(player);
        trained.ShardOverride = owned + 1;
        _IncreasedAmtText.SafeSetText($"+{trained.CurrentOverallRating(null, null) - player.CurrentOverallRating(null, null)}");
    }
}
