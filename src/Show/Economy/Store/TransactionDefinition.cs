namespace Korvanta.Economy.Store;

/// <summary>The prices of one thing for sale.</summary>
public sealed class TransactionDefinition(List<PriceObjectCurrency> currencyPriceObjects)
{
    public List<PriceObjectCurrency> CurrencyPriceObjects = currencyPriceObjects;

    public TransactionType GetTransactionType()
    {
        if (CurrencyPriceObjects is { Count: > 0 }) return TransactionType.CURRENCY;
        Log.Error("GetTransactionType | Cannot get transaction type because pricing information is missing from the configuration file.");
        return TransactionType.ERROR;
    }
}

public enum TransactionType { ERROR, CONSUMABLE, CURRENCY }
