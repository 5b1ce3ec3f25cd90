namespace Korvanta.Economy.Store;

/// <summary>A product as the store sells it here.</summary>
public sealed record StoreProduct(string Id, decimal LocalizedPrice, string IsoCurrencyCode, string LocalizedPriceString);
