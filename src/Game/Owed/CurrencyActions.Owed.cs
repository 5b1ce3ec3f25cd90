namespace Korvanta.GameActions;

public static class CurrencyActions
{
    /// <summary>Changes the balance on this device only.</summary>
    public static void ApplyUserCurrencyDelta(string entryFeeCurrencyType, int amount, UserData userData) =>
        userData.AddCurrency(entryFeeCurrencyType, amount);

    public static void MakeNegatve(ref int valueToCheck)
    {
        if (valueToCheck > 0) valueToCheck = -valueToCheck;
    }

    public static void MakePositive(ref int valueToCheck)
    {
        if (valueToCheck < 0) valueToCheck = -valueToCheck;
    }
}
