namespace Korvanta.Economy.Store;

public partial class HardCurrencyPacks
{
    public CurrencyPack? GetByAppleIAPReferenceName(string? appleRefName) => Array.Find(Items, pack => pack.AppleIAPReferenceName == appleRefName);

    public CurrencyPack[] GetVGPs() =>
        [.. Items.Where(pack => pack.AppleIAPReferenceName.Contains(VGP)).OrderByDescending(pack => pack.SortIndex)];
}
