namespace Korvanta.Data;

/// <summary>An amount of one currency, both protected.</summary>
public sealed class SecureCurrency
{
    public SecureString? CurrencyType;
    public SecureInt? Amount;

    public SecureCurrency() { }

    public SecureCurrency(string currencyType, int amount)
    {
        CurrencyType = currencyType;
        Amount = amount;
    }
}
