namespace Korvanta.Platform;

/// <summary>A product as the store sells it here.</summary>
public sealed record StoreProduct(string Id, decimal LocalizedPrice, string IsoCurrencyCode)
{
    /// <summary>In the language of the moment.</summary>
    public string LocalizedPriceString => Tevlin.Localization.GetStringFormat("${0:0.00}", LocalizedPrice);
}
