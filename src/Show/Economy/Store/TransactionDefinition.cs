namespace Korvanta.Economy.Store;

/// <summary>The prices of one thing for sale.</summary>
public sealed partial class TransactionDefinition(List<PriceObjectCurrency> currencyPriceObjects)
{
    public List<PriceObjectCurrency> CurrencyPriceObjects = currencyPriceObjects;
}

public enum TransactionType { ERROR, CONSUMABLE, CURRENCY }
