namespace Korvanta.Economy.Store;

public sealed partial class TransactionDefinition
{
    public TransactionType GetTransactionType()
    {
        if (CurrencyPriceObjects is { Count: > 0 }) return TransactionType.CURRENCY;
        Log.Error("GetTransactionType | Cannot get transaction type because pricing information is missing from the configuration file.");
        return TransactionType.ERROR;
    }
}
