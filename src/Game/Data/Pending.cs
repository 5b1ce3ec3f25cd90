// Members that other records ask for. A line goes when the real member is there.
namespace Korvanta.Modes.Battles
{
    public partial class UserTowerBattleData
    {
        public float GetCurrentTowerBattleBoostMultiplier() => 1;
    }
}

namespace Korvanta.Core
{
    public sealed partial class AppManager
    {
        public bool ShouldDeleteAppleSession { get; set; }
        public void Reboot() { }
    }
}
