namespace Korvanta.Superstars.Profile;

/// <summary>One rating, before and after.</summary>
public sealed class StatIncreaseItem : Component
{
    public Label? _StatName, _LastAmount, _NewAmount;

    public void Setup(string name, int lastAmount, int newAmount)
    {
        _StatName.SafeSetText(name);
        _LastAmount.SafeSetText(lastAmount);
        _NewAmount.SafeSetText(newAmount);
    }
}
