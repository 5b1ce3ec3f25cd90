using Korvanta.GameActions;

namespace Korvanta.Core;

public sealed partial class DialogDebugEquipment
{
    public void SetupGearOptions()
    {
        var named = Gear.CommonGear.Where(gear => !string.IsNullOrEmpty(gear.Name) && !string.IsNullOrEmpty(gear.ID));
        _GearOptions.Options = [.. named.Select(gear => $"{gear.Name}-{gear.ID}").Order(StringComparer.Ordinal)];
    }

    public void GetInventory() => GearActions.GetGearInventory(CreateOutput);
}
