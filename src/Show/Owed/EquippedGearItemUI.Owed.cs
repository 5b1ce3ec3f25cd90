namespace Korvanta.Superstars;

public partial class EquippedGearItemUI
{
    public string GetTierImageName() => $"Gear_Tier{BackgroundLevel}";
}
