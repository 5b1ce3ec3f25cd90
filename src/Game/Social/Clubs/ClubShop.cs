using Korvanta.ClubFramework;
using Korvanta.GameServer;
using static Korvanta.Tevlin.Localization;

namespace Korvanta.Social;

/// <summary>Mystery boxes for those who have given the club something.</summary>
public sealed class ClubsShop : UIScreen
{
    public const string SCREEN_NAME = "ClubsShop";

    public Node _GroupItems = null!, _Closed = null!;
    public Label _AlertContainerTemplate = null!, _Loyalty = null!;
    public ClubShopItemContainer _MysteryBoxContainer = null!;
    MysteryBox? _MysteryBoxToBuy;

    static AppManager App => AppManager.Instance;
    static UserData User => App.UserData;

    public override void OnInit() => Refresh();

    public void Refresh()
    {
        if (this == null) return;
        _GroupItems.RemoveAllChildCopies();
        var hasClub = ClubDoor.Mine.UserHasValidClubData();
        var why = !hasClub && GameActions.ClubActions.IsClubFunctionalityLocked() ? GameActions.ClubActions.DefaultLockedMessage
            : !hasClub ? GetString("JOIN A CLUB TO UNLOCK CLUB SHOP") : User.FlaggedAsCheater ? GetString("SHOP IS CURRENTLY UNAVAILABLE") : null;
        _Closed.Active = why != null;
        _AlertContainerTemplate.Text = why ?? "";
        _Loyalty.Text = ((int)User.GetSecureCurrency(ECurrencyType.CLUBLOYALTYPOINTS)).ToString("N0");
        if (why != null) return;
        foreach (var box in App.Configuration.ClubStoreMysteryBoxes.ClubTierMysteryboxes.SelectMany(tier => tier.Items).Where(box => box.CanShowMysteryBox()).OrderBy(box => box.SortIndex))
            _GroupItems.AddCopy(_MysteryBoxContainer, card => card.Set(box, BuyMysteryBox));
    }

    /// <summary>One that is already there is opened first.</summary>
    void BuyMysteryBox(MysteryBox box)
    {
        _MysteryBoxToBuy = box;
        if (User.UserAwardData.HowMany(ERewardType.MysteryBox, box.ID) != 0) OnMysteryBoxOpen(true);
        else GameActions.StoreActions.BuyMysteryBox(GetTopMostScreenManager(), box, OnMysteryBoxOpen);
    }

    void OnMysteryBoxOpen(bool success)
    {
        if (!success || _MysteryBoxToBuy is not { } box || !User.UserAwardData.Collect(ERewardType.MysteryBox, box.ID)) return;
        var award = new StoreManager().OpenMysteryBox(box);
        List<string> changed = ["UserAwardData"];
        if (!User.MiscUserData.HasOpenedAMysteryBox)
        {
            User.MiscUserData.HasOpenedAMysteryBox = true;
            changed.Add("MiscUserData");
        }
        GameActions.AwardActions.AwardAwardWithSave(award, () => GetTopMostScreenManager().OpenDialog<DialogRewardsEarned>(dialog =>
            dialog.Set([new RewardData { RewardTypeProxy = award.RewardTypeProxy, IDProxy = award.IDProxy, CountProxy = award.CountProxy }], GetString(box.Name), Refresh, null, null)), changed, box.IDProxy ?? "");
    }

    public void OnClickBack()
    {
        App.GameSoundManager.PlayUIBack();
        GetTopMostScreenManager().OpenScreen(ClubDoor.Mine.UserHasValidClubData() ? ClubsMyClub.SCREEN_NAME : "ScreenHome", true);
    }

    public override bool OnBackButtonPressed()
    {
        OnClickBack();
        return true;
    }
}

/// <summary>A box of the club's shop.</summary>
public sealed class ClubShopItemContainer : Component
{
    public Label _TextItemName = null!, _TextItemInfo = null!, _TextQuantity = null!;
    public Image _ImageIcon = null!;
    public Button _Buy = null!;
    MysteryBox box = null!;
    Action<MysteryBox>? buy;

    public void Set(MysteryBox box, Action<MysteryBox>? buy)
    {
        (this.box, this.buy) = (box, buy);
        (_TextItemName.Text, _TextItemInfo.Text) = (GetString(box.Name), GetString(box.Description));
        _ImageIcon.SafeSetImage(box.GetIconName);
        SetQuantity(AppManager.Instance.UserData.UserAwardData.HowMany(ERewardType.MysteryBox, box.ID));
        _Buy.Interactable = box.IsBelowPurchaseLimit && box.IsBelowLifetimePurchaseLimit;
        if (box.CurrencyPriceObjects.FirstOrDefault() is not { } price) return;
        _Buy.Text = price.CostProxy.ToString("N0");
        _Buy.Icon = price.TypeProxy switch { "HARD" => "gold", "SOFT" => "cash", _ => "heart" };
    }

    void SetQuantity(int count)
    {
        _TextQuantity.Node.Active = count > 0;
        _TextQuantity.Text = GetStringFormat("You own: {0}", count);
    }

    public void OnClickBuy() => buy?.Invoke(box);
}

/// <summary>Tokens for the club: they make it grow and earn the giver loyalty.</summary>
public sealed class ClubLevelUp : UIScreen
{
    public const string SCREEN_NAME = "ClubLevelUp";

    public Label _Level = null!, _Numeral = null!, _LoyaltyText = null!, _Available = null!;
    public DonateCurrency _Donation = null!;
    public Node _Donations = null!, _RewardsParent = null!, _NextRewards = null!, _Content = null!, _Closed = null!;
    public RewardItem _RewardItem = null!;

    static AppManager App => AppManager.Instance;
    static UserData User => App.UserData;

    public override void OnInit() => Refresh();

    void Refresh()
    {
        if (this == null) return;
        var hasClub = ClubDoor.Mine.UserHasValidClubData();
        (_Content.Active, _Closed.Active) = (hasClub, !hasClub);
        if (!hasClub) return;
        var club = ClubDoor.Mine.club;
        var level = club.GetClubProgressionFromDonations().Level;
        _Numeral.Text = Utils.GetRomanNumeral(level);
        _Level.Text = GetStringFormat("LEVEL {0}", Utils.GetRankToNumber(level));
        _LoyaltyText.Text = ((long?)ClubDoor.Me?.lifetimeLoyaltyPoints ?? 0).ToString("N0");
        _Available.Text = ((int)User.GetSecureCurrency(ECurrencyType.CLUBLOYALTYPOINTS)).ToString("N0");

        var levels = App.Configuration.ClubProgression;
        var (next, after) = (levels.GetNextLevelInfo(level), levels.GetNextLevelInfo(level + 1));
        _RewardsParent.RemoveAllChildCopies();
        _NextRewards.Active = next != null;
        foreach (var reward in next?.Rewards ?? []) _RewardsParent.AddCopy(_RewardItem, item => item.Setup(reward, null, "", false, null));

        var rates = App.Configuration.ClubManagementConfig;
        _Donations.RemoveAllChildCopies();
        Add("Helmets", rates.clubHelmetsToLoyaltyPointsRateProxy, static info => info?.HelmetsNeededProxy);
        Add("Balls", rates.clubBallsToLoyaltyPointsRateProxy, static info => info?.BallsNeededProxy);
        Add("Gloves", rates.clubGlovesToLoyaltyPointsRateProxy, static info => info?.GlovesNeededProxy);

        void Add(string token, int rate, Func<ClubLevelInfo?, int?> needed)
        {
            var own = (int)User.GetSecureCurrency(token);
            var need = needed(next) ?? Math.Max(1, club.Donated(token));
            _Donations.AddCopy(_Donation, card => card.Set(token, club.Donated(token), need, needed(after) ?? need, rate, own, Refresh));
        }
    }

    public void OnClickShop() => GetTopMostScreenManager().OpenScreen(ClubsShop.SCREEN_NAME, true);
    public void OnClickRankings() => GetTopMostScreenManager().OpenDialog<DialogLoyaltyRankings>(dialog => dialog.Setup());

    public void OnClickBack()
    {
        App.GameSoundManager.PlayUIBack();
        GetTopMostScreenManager().OpenScreen(ClubDoor.Mine.UserHasValidClubData() ? ClubsMyClub.SCREEN_NAME : "ScreenHome", true);
    }

    public override bool OnBackButtonPressed()
    {
        OnClickBack();
        return true;
    }
}

/// <summary>One kind of token: what the club has of it, what it needs, and what the player could give.</summary>
public sealed class DonateCurrency : Component
{
    public Label _CurrencyTitle = null!, _AmountDonated = null!, _AmountToDonate = null!, _LoyaltyToGain = null!;
    public Slider _DonateSlider = null!, _DonateBalanceSlider = null!;
    public Node _ReadyIndicator = null!, _LoyaltyObject = null!;
    public Button _DonateButton = null!;

    string _currencyType = "";
    int _currenciesOwned, _loyaltiesEarned;
    Action? _Refresh;

    static UserData User => AppManager.Instance.UserData;

    public void Set(string currencyType, int amountDonated, int neededAmount, int nextLevelAmount, int conversion, int amount, Action? refresh)
    {
        (_currencyType, _currenciesOwned, _loyaltiesEarned, _Refresh) = (currencyType, amount, conversion * amount, refresh);
        var isReady = amountDonated >= neededAmount;
        float needed = Math.Max(1, isReady ? nextLevelAmount : neededAmount);
        _CurrencyTitle.Text = GetString(currencyType);
        _AmountDonated.Text = $"{amountDonated:N0}/{neededAmount:N0}";
        _AmountToDonate.Text = GetStringFormat("You own: {0}", amount);
        _DonateBalanceSlider.Value = Math.Clamp(amountDonated / needed, 0, 1);
        _DonateSlider.Value = Math.Clamp((amountDonated + amount) / needed, 0, 1);
        _ReadyIndicator.Active = isReady;
        _LoyaltyToGain.Text = GetStringFormat("+{0}", _loyaltiesEarned);
        var canGive = amount >= 1 && !User.FlaggedAsCheater;
        _DonateButton.Interactable = canGive;
        _LoyaltyObject.Active = canGive;
    }

    public void OnClick()
    {
        if (_currenciesOwned <= 0) return;
        _DonateButton.Interactable = false;
        var (type, given, earned) = (_currencyType, _currenciesOwned, _loyaltiesEarned);
        var item = new InventoryItem { OwnerId = ClubDoor.Mine.clubId, OwnerType = "Club", Item = type, ItemQuantity = given };
        GameActions.ClubActions.DonateClubItems(User, item, [new() { Amount = given, CurrencyType = type, UserId = User.ID }],
            [new() { Amount = earned, CurrencyType = ECurrencyType.CLUBLOYALTYPOINTS, UserId = User.ID }], (success, _) =>
            {
                if (success)
                {
                    GameAnalytics.ReportUserEarnedClubLoyalty(type, earned);
                    GameActions.ClubActions.GetUserClub(User, false, _ => _Refresh?.Invoke());
                }
                else if (this != null) _DonateButton.Interactable = true;
            });
        GameAnalytics.ReportUserDonatedClubCurrency(type, given);
    }
}
