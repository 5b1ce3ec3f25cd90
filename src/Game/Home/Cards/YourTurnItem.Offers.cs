using static Korvanta.Tevlin.Localization;

namespace Korvanta.Home.Cards;

// The cards of offers, draft picks and single superstars.
public sealed partial class YourTurnItem
{
    const int FullHealth = 1000;

    public void SetupGenericItem(Action<bool>? callback, string title, string description, bool hideGoButton, bool isInClubEventTransform)
    {
        _TitleText.SafeSetText(GetString(title));
        _DescriptionText.SafeSetText(GetString(description));
        _GoButton.SafeSetActive(!hideGoButton);
        if (isInClubEventTransform) JoinClubEvent();
        _Callback = callback;
    }

    /// <param name="useImageLoader">The picture is one of the offers' posters, not that of a box.</param>
    /// <param name="ctaText">Already translated.</param>
    public void SetupGenericItemWithTimer(Action<bool>? callback, DateTime endDate, RosterPlayer? player, string? imageName, bool useImageLoader,
        string? ctaText)
    {
        CountDownTo(endDate);
        _PlayerRewardItem.SafeSetActive(player != null);
        _DraftImage.SafeSetActive(player == null);
        if (player != null) ShowSuperstar(player);
        else if (!string.IsNullOrEmpty(imageName)) ShowDownloaded(useImageLoader ? Config.Upsell : Config.RewardBox, imageName);
        else if (_DraftImage != null) _DraftImage.Icon = "gift";
        if (ctaText != null) CtaText.SafeSetText(ctaText);
        _Callback = callback;
    }

    public void SetupDraftItem(Action<bool>? callback, string iconName, string titleText, bool disableHelp)
    {
        _Callback = callback;
        if (!disableHelp) _HelpStep = AskForHelp(HelpManagerLogic.HelpLocation.YOURTURNDRAFTPICK);
        ShowDownloaded(Config.RewardBox, iconName);
        var helps = User.UserHelpData;
        if (!helps.OpenFirstDraftPick.Completed && helps.RewardsEarnedExplained.Completed && User.MiscUserData.HasUserSelectedFaction)
            HelpManagerLogic.DisplayDialogForStep(helps.OpenFirstDraftPick, "");
        _DraftItemText.SafeSetText(titleText);
    }

    public void SetupDraftItemWithTimer(Action<bool>? callback, string iconName, DateTime endDate)
    {
        _Callback = callback;
        ShowDownloaded(Config.RewardBox, iconName);
        CountDownTo(endDate);
    }

    public void SetupSuperstarDealItem(Action<bool>? callback, RosterPlayer player, string currencyType, TimeSpan timeLeft)
    {
        ShowSuperstar(player);
        _CurrencySprite.ShowCurrency(currencyType);
        CountDownTo(TimeManager.Now() + timeLeft);
        _TimerText.SafeSetActive(timeLeft > TimeSpan.Zero);
        _Callback = callback;
    }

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
            _TrainCostText.SafeSetText(training.Count);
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

    public static Steps LoadImage(ImageLoader? imageLoader, string imageName, string path)
    {
        if (imageLoader != null) yield return imageLoader.Load(path, imageName);
    }

    void ShowDownloaded(string folder, string? name)
    {
        if (!string.IsNullOrEmpty(name)) Run(LoadImage(_ImageLoader, $"{name}.png", folder));
    }

    void ShowSuperstar(RosterPlayer player)
    {
        if (_PlayerRewardItem == null) return;
        _PlayerRewardItem.Setup(player, RewardItem.eRewardType.SUPERSTAR, ILH: null, callback: null, inStorylineFlow: false, FullHealth, showOverallRow: false,
            bIncludeAllianceSkills: false, null, null, displayWheelhouseBonus: false, displayGearAndLevel: true, isRestricted: false);
    }
}
