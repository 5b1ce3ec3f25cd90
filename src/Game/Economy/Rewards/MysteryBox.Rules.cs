namespace Korvanta.Economy.Rewards;

public partial class MysteryBox
{
    const string WrongWindow = "DivisionRankValid | MaxLegalDivisionRank is less than MinLegalDivisionRank. This needs to be fixed in the Configuration.xml file.";

    static PurchaseLimit Purchases => AppManager.Instance.UserData.PurchaseLimit;

    /// <summary>No box is for sale: users get them as awards. Asking tells of a window that makes no sense.</summary>
    public bool DivisionRankValid
    {
        get
        {
            if (MaxLegalDivisionRank < MinLegalDivisionRank) Log.Error(WrongWindow);
            return false;
        }
    }

    public bool EligibleToDisplay => Active && DivisionRankValid;

    /// <summary>What a purchase charges; null for a box without a price.</summary>
    public GameServer.UserCurrency? Price => PriceObjectCurrency.FirstOf(CurrencyPriceObjects, ECurrencyType.HARD, ECurrencyType.SOFT, ECurrencyType.CLUBLOYALTYPOINTS);

    /// <summary>The show whose ink sets its crate off best.</summary>
    public string Brand => FlavorProxy switch
    {
        "Bronze" or "Silver" or "Buster" => "Vexmoor",
        "Gold" or "Legendary" => "Classic",
        "Exclusive" => "QXL",
        _ => "Fen",
    };

    public bool CanShowMysteryBox() => EligibleToDisplay;
    public bool DatesAreWithinRange => TimeManager.Now() is var now && StartDate <= now && now < EndDate;
    public bool IsBelowPurchaseLimit => Purchases.MysteryBoxes.IsBelowDailyLimit(ID, PurchaseLimit, unlimited: 0);
    public bool IsBelowLifetimePurchaseLimit => LifetimePurchaseLimit == 0 || Purchases.LifetimeMysteryBoxes.GetPurchaseCount(ID) < LifetimePurchaseLimit;
}

public partial class MysteryBoxes
{
    // Every box is asked, so that each wrong window is told.
    public bool AtLeastOneMysteryBoxCanDisplay() => Items.Count(box => box.CanShowMysteryBox()) > 0;
}

public partial class MysteryBoxesConfig
{
    /// <summary>What so many of a reward are worth; 0 for what has no row.</summary>
    public float GetValue(string? category, string? id, int count) =>
        Array.Find(Value, row => row.Category.ToString() == category && row.ID == id) is { } row ? row.Value * count : 0;

    public static string GetGuaranteeID() => "1 Star";

    /// <summary>Any superstar is worth the same.</summary>
    public static void GetValuesFromReward(RewardData reward, out string? id, out int count) =>
        (id, count) = reward.IsPlayer() ? (GetGuaranteeID(), 1) : (reward.IDProxy, reward.CountProxy);

    public float GetCostOfMysteryBox(MysteryBox mysteryBox)
    {
        var prices = mysteryBox.CurrencyPriceObjects;
        return Worth("HARD") + Worth("SOFT");

        float Worth(string currency) => GetValue("Currency", currency, PriceObjectCurrency.GetTotalCost(prices, currency));
    }
}

public partial class MysteryBoxGuarantee
{
    public void Init()
    {
        var isStar = Category == "FreeAgent";
        if (isStar) Count = 1;
        Value = AppManager.Instance.Configuration.MysteryBoxesConfig.GetValue(Category, isStar ? MysteryBoxesConfig.GetGuaranteeID() : ID, Count);
    }
}

public partial class MysteryBoxGuarantees
{
    bool isReady;

    /// <summary>Sorted by worth on first use.</summary>
    public void LazyInit()
    {
        if (isReady) return;
        foreach (var guarantee in Items) guarantee.Init();
        Items = [.. Items.OrderBy(guarantee => (float)guarantee.Value)];
        isReady = true;
    }

    public MysteryBoxGuarantee? GetGuaranteeByIndex(int idx)
    {
        LazyInit();
        return Items.ElementAtOrDefault(idx);
    }

    /// <summary>The next step above the given one, while all steps up to it are worth less than the cost; else -1.</summary>
    public int GetGuaranteeIndexByCost(float cost, int start_index)
    {
        LazyInit();
        var sum = 0f;
        for (var i = 0; i < Items.Length; i++)
        {
            sum += Items[i].Value;
            if (sum >= cost) return -1;
            if (i > start_index) return i;
        }
        return -1;
    }
}
