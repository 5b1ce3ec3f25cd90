namespace Korvanta.Ui.Kit;

/// <summary>What a button does, and what that costs: the coin stands beside its number.</summary>
public sealed class PriceWords : Component
{
    public Label _Words = null!, _Price = null!;
    public Image _Coin = null!;

    public void Set(string words, string? currencyType, int price)
    {
        _Words.Text = words;
        _Coin.ShowCurrency(currencyType);
        _Price.Text = StringUtils.Number(price);
    }
}
