namespace Korvanta.Economy.Store;

public partial class HardCurrencyPacks
{
    public CurrencyPack? GetByAppleIAPReferenceName(string? strAppleRefName) => Array.Find(Items, pack => pack.AppleIAPReferenceName == strAppleRefName);

    public CurrencyPack[] GetVGPs() =>
        [.. Items.Where(pack => pack.AppleIAPReferenceName.Contains(VGP)).OrderByDescending(pack => pack.SortIndex)];
}
