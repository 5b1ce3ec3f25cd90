namespace Korvanta.Ui.Kit;

/// <summary>The drawn coins of the style file, by currency.</summary>
public static class CurrencyIcon
{
    /// <summary>Null for currencies that have a picture instead.</summary>
    public static string? Of(string? currencyType) => currencyType switch
    {
        "HARD" => "gold",
        "SOFT" => "cash",
        "EXP" => "exp",
        "PRIME_ENERGY" or "STORYLINE_ENERGY" => "energy",
        _ => null
    };
}
