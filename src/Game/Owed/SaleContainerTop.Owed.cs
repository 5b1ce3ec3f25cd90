namespace Korvanta.Economy.Store;

/// <summary>The word above a sale.</summary>
public sealed class SaleContainerTop : Component
{
    public Label? _TextSaleLabel;

    public bool Set(string? saleText)
    {
        if (saleText == null || _TextSaleLabel == null) return false;
        _TextSaleLabel.SafeSetText(saleText);
        return true;
    }
}
