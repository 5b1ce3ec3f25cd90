using static Korvanta.Tevlin.Localization;

namespace Korvanta.Economy.Store;

/// <summary>A pack of gold or cash as a row of a list.</summary>
public sealed partial class CurrencyPackageRowItem : Component
{
    /// <summary>The first of these words in a pack's reference name chooses its pile.</summary>
    static readonly (string Word, string Picture)[] piles =
        [("MOUNTAIN_GOLD", "gold_tier6"), ("TON_GOLD", "gold_tier5"), ("PILE_GOLD", "gold_tier4"), ("HEAP_GOLD", "gold_tier3"), ("", "gold_tier2")];

    public Label? UpsellLabelProxy, PackageNameLabelProxy, QuantityLabelProxy, SavingsLabelProxy, OriginalPriceProxy, ButtonTextLabelProxy;
    public Image? IconSprite, BigIcon;
    public Node? UpsellBackground, SaleInfo;

    CurrencyPack? _hcp, _scp;
    Action<CurrencyPack>? clicked;

    public void SetHardCurrency(CurrencyPack hcp, Action<CurrencyPack>? callback)
    {
        (_hcp, _scp, clicked) = (hcp, null, callback);
        Show(hcp, ECurrencyType.HARD);
        BigIcon.SafeSetImage(Array.Find(piles, pile => hcp.AppleIAPReferenceName.Contains(pile.Word)).Picture);
    }

    public void ClickAction()
    {
        if ((_hcp ?? _scp) is { } pack) clicked?.Invoke(pack);
        if (_hcp != null) GameAnalytics.ReportImportantMenuClick("Gold", "buy_pack");
    }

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
