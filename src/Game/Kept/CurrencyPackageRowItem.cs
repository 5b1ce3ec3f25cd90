namespace Korvanta.Economy.Store;

public sealed partial class CurrencyPackageRowItem
{
    public void SetSoftCurrency(CurrencyPack scp, Action<CurrencyPack>? callback)
    {
        (_hcp, _scp, clicked) = (null, scp, callback);
        Show(scp, ECurrencyType.SOFT);
        if (scp.SortIndex > 0) BigIcon.SafeSetImage($"cash_tier{Math.Max(2, 8 - scp.SortIndex)}");
    }
}
