namespace Korvanta.Economy.Store;

public static partial class ECurrencyType
{
    public static SecureString getCurrencyIdForRandomWrestlerPackID(string? id) => RANDOM_CURRENCY_PRE_FIX + id;
    public static bool IsTowerBattleCurrency(string? id) => id == "TOWER";
}
