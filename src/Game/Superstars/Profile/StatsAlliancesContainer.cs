using static Korvanta.Tevlin.Localization;

namespace Korvanta.Superstars.Profile;

/// <summary>One row of that table.</summary>
public sealed class StatsAlliancesContainer : Component
{
    public Label? _Value1, _Value2, _Description;
    public Node? _LightBackground, _DarkBackground;

    public void Set(string value1, string? value2, string? description, bool isEven)
    {
        _Value1.SafeSetText(GetString(value1));
        _Value2.SafeSetText(value2);
        _Description.SafeSetText(description);
        _LightBackground.SafeSetActive(isEven);
        _DarkBackground.SafeSetActive(!isEven);
    }
}
