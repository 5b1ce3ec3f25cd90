using static Korvanta.Tevlin.Localization;

namespace Korvanta.Economy.Store;

public sealed partial class CurrencyPackageRowItem
{
    public void SetSoftCurrency(CurrencyPack scp, Action<CurrencyPack>? callback)
    {
        hardCurrencyPack = null;
        softCurrencyPack = scp;
        onClicked = callback;
        Show(scp, ECurrencyType.SOFT);
        if (scp.SortIndex > 0) BigIcon.SafeSetImage($"cash_tier{Math.Max(2, 8 - scp.SortIndex)}");
    }

    public void SetHardCurrency(CurrencyPack hcp, Action<CurrencyPack>? callback)
    {
        hardCurrencyPack = hcp;
        softCurrencyPack = null;
        onClicked = callback;
        Show(hcp, ECurrencyType.HARD);
        BigIcon.SafeSetImage(Array.Find(piles, pile => hcp.AppleIAPReferenceName.Contains(pile.Word)).Picture);
    }

    /// <summary>The first of these words in a pack's reference name chooses its pile.</summary>
    static readonly (string Word, string Picture)[] piles =
        [("MOUNTAIN_GOLD", "gold_tier6"), ("TON_GOLD", "gold_tier5"), ("PILE_GOLD", "gold_tier4"), ("HEAP_GOLD", "gold_tier3"), ("", "gold_tier2")];

    void Show(CurrencyPack pack, string currency)
    {
        IconSprite.ShowCurrency(currency);
        SaleInfo.SafeSetActive(pack.OriginalCost != "");
        OriginalPriceProxy.SafeSetText(GetStringFormat("{0}{1} {2}", GetString("$"), pack.OriginalCost, GetString("USD")));
        UpsellBackground.SafeSetActive(!string.IsNullOrEmpty(pack.UpsellText));
        UpsellLabelProxy.SafeSetText(pack.UpsellText);
        PackageNameLabelProxy.SafeSetText(pack.PackageNameText.ToUpperInvariant());
        QuantityLabelProxy.SafeSetText(pack.Amount);
        SavingsLabelProxy.SafeSetText(pack.BonusText);
        ButtonTextLabelProxy.SafeSetText(IAPManager.GetPriceText(pack.AppleIAPProductID));
    }
}
