namespace Korvanta.Economy.Store;

public partial class CurrencyItem
{
    public string CreateSuperStarName(string? playerID) => string.Format(Name, GetDynamicValue(playerID));
    public string CreateSuperStarDescription(string? playerID) => string.Format(Description, GetDynamicValue(playerID));
}
